/*
 * Shows the offer and, on its play button, either starts the free entry or tells the player that
 * the limit is reached. The constructor looks up the first ads entry for the same game and throws
 * if there is none, before a view is created. Play asks IsFreeModeLocked and then either executes
 * the entry and disposes this object, or swaps the offer for the lock screen. Both views close
 * through _closeCommand, which disposes this object.
 */
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Offers the free entry of the same game to a player who can't pay.</summary>
public sealed class NoMoneyPlayFreeScreenEntity : BaseDisposable
{
    readonly Ctx _ctx;
    readonly TournamentInfoData _infoData;
    readonly NoMoneyPlayFreeScreenView _noMoneyScreenView;
    readonly ObservableCommand _closeCommand;

    public readonly record struct Ctx
    {
        /// <summary>The entry that is too dear.</summary>
        public required TournamentInfoData TournamentInfoData { get; init; }
        public required ObservableValue<TournamentInfoData?> LastPlayTournamentData { get; init; }
        public required ReadOnlyObservableList<TournamentInfoData> AllTournaments { get; init; }
        public required ObservableCommand<TournamentInfoData> PlayTournamentGameCommand { get; init; }
        public required ReadOnlyObservableValue<TournamentGroupConfig> TournamentGroupConfig { get; init; }
        public required ReadOnlyObservableMap<string, MultipassTournamentParticipationData> TournamentsParticipations { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public NoMoneyPlayFreeScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        _infoData = ctx.AllTournaments.GetFirstAdsEntryInfoByGame(ctx.TournamentInfoData.MultipassData.game.type)
            ?? throw new InvalidOperationException("NoMoneyPlayFreeScreenEntity: Can't find free tournament!");
        _closeCommand = AddUnsafe(new ObservableCommand());
        AddUnsafe(_closeCommand.Subscribe(Dispose));

        _noMoneyScreenView = AttachComponent(Instantiate(ctx.UiBuilderCtx.ContentStorage.PopupViews.NoMoneyPlayFreeScreenView));
        _noMoneyScreenView.PlayFreeButton.Clicked += Play;
        _noMoneyScreenView.CloseButton.Bind(_closeCommand);
    }

    bool IsFreeModeLocked
    {
        get
        {
            // A negative limit means no limit, and 0 locks at once. With a limit of 2, one room in
            // progress leaves the free entry open and two lock it; rooms in other states don't
            // count.
            var limit = _ctx.TournamentGroupConfig.Value.ActiveParticipationsLimit;
            return limit >= 0 && limit <= _ctx.TournamentsParticipations.Count(pair => pair.Value.state.Value == TournamentParticipationState.InProgress);
        }
    }

    void Play()
    {
        if (IsFreeModeLocked)
        {
            // Only the offer goes: this object lives on, so that the close button of the lock
            // screen can still dispose it.
            _noMoneyScreenView.Node.Destroy();
            AttachComponent(Instantiate(_ctx.UiBuilderCtx.ContentStorage.UIViews.FreeModeLockScreenView)).SetCtx(_closeCommand);
            return;
        }

        // Set before the command runs, so that its subscribers already find this entry as the last
        // one played.
        _ctx.LastPlayTournamentData.Value = _infoData;
        _ctx.PlayTournamentGameCommand.Execute(_infoData);
        Dispose();
    }

    T Instantiate<T>(Template<T> template) where T : IHasNode => _ctx.UiBuilderCtx.MainScreensRoot.Instantiate(template);
}
