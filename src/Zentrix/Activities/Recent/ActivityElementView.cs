using Velkor.Engine.Art;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Activities.Recent;

/// <summary>A tournament or challenge that the player took part in: how it stands, or how it ended.</summary>
public sealed class ActivityElementView : BaseViewBehaviour
{
    const string WAITING_PLAYERS_TERM = "TournamentActivity.WaitingPlayers";
    const string YOUR_PLACE_TERM = "TournamentActivity.YourPlace";

    Action? _open;

    public required Image Icon { get; init; }
    /// <summary>For the first places, the winner's first.</summary>
    public required IReadOnlyList<Node> PlaceBadges { get; init; }
    public required Label TitleText { get; init; }
    public required Label StatusText { get; init; }
    public required Node WaitingStatusContainer { get; init; }
    public required Label RewardText { get; init; }
    public required Label DateText { get; init; }
    public required Button ShowResultButton { get; init; }

    /// <summary>May be called again for another tournament.</summary>
    public void ShowTournament(MultipassTournamentParticipationData room, Action? open)
    {
        var isWaiting = room.state.Value == TournamentParticipationState.InProgress;
        Show(room.tournament.game.type.Icon, room.tournament.name, room.createDateTime, open);
        ShowStatus(isWaiting, room.ownBestPlace);
        if (isWaiting) StatusText.Text = string.Format(Translation(WAITING_PLAYERS_TERM), room.participantCount, room.tournament.maxParticipantCount);
        ShowReward(isWaiting ? room.tournament.totalReward : room.ownTotalReward);
    }

    /// <summary>May be called again for another challenge.</summary>
    public void ShowChallenge(LeaderboardParticipationData challenge, Action? open)
    {
        var isWaiting = challenge.state.Value < LeaderboardParticipationState.Results;
        Show(Pictures.Item("trophy-gold"), challenge.leaderboard.name, challenge.startTime, open);
        ShowStatus(isWaiting, challenge.ownPlace.Value);
        ShowReward(isWaiting ? challenge.leaderboard.totalReward : challenge.ownReward.Value);
    }

    protected override void OnCreated() => ShowResultButton.Clicked += () => _open?.Invoke();

    static string Translation(string term) => LocalizationTool.GetTranslation(term) ?? term;

    void Show(Picture icon, string name, DateTime start, Action? open)
    {
        _open = open;
        Icon.Picture = icon;
        TitleText.Text = Translation(name);
        DateText.Text = string.Format(Translation("Universal.Date"), start + App.Clock.LocalNow.Offset);
    }

    void ShowStatus(bool isWaiting, uint place)
    {
        WaitingStatusContainer.Active = isWaiting;
        StatusText.Text = place == 0 ? "" : string.Format(Translation(YOUR_PLACE_TERM), place);
        for (var i = 0; i < PlaceBadges.Count; i++) PlaceBadges[i].Active = !isWaiting && place == i + 1;
    }

    void ShowReward(RewardData reward) => RewardText.Text = Amounts.Prize(reward.tokens, reward.tickets);
}
