/*
 * Fills a popup with the cheapest unlocked tournament of the active game that costs hard currency
 * and no gems. The play button starts that tournament and closes the popup; without such an entry,
 * only the rest of the popup remains.
 */
using Velkor.Zentrix.Look.Popups;
using Velkor.Zentrix.Menu.Lobby.Tournaments;
using Velkor.Zentrix.Tournaments.PlayAgain;

namespace Velkor.Zentrix.Menu.Lobby.Challenges;

/// <summary>Says how to get into the challenges about money, and offers the cheapest way.</summary>
public sealed class UnlockChallengesView : BasePopupView
{
    public required TournamentItemWidget TournamentItemWidget { get; init; }
    public required PlayNewTournamentButtonView PlayButton { get; init; }

    public sealed class Ctx : PopupViewCtx
    {
        public required ActivitiesCtx ActivitiesCtx { get; init; }
    }

    protected override void SetCtx(PopupViewCtx ctx)
    {
        base.SetCtx(ctx);
        // The caller must pass this class's own Ctx; another kind of context fails the cast.
        var activities = ((Ctx)ctx).ActivitiesCtx;
        var entry = activities.AllTournaments
            .Where(entry => entry.MultipassData.game.type == activities.ActiveGameType.Value && !entry.IsLockedByPlayerLevel.Value)
            .Where(entry => entry is { HardEntryFee: > 0, GemsEntryFee: 0 })
            .MinBy(entry => entry.HardEntryFee);
        TournamentItemWidget.Node.Active = PlayButton.Node.Active = entry is not null;
        if (entry is null) return;

        // An empty context hides the item's own play and info buttons, which leaves PlayButton as
        // the way in.
        TournamentItemWidget.SetCtx(entry, new TournamentItemWidget.Ctx());
        PlayButton.SetTournamentInfo(entry);
        PlayButton.Button.Clicked += () =>
        {
            activities.PlayInTournamentCommand.Execute(entry);
            HideView();
        };
    }
}
