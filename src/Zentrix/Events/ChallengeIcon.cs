using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Events;

/// <summary>Opens the current challenge of one type. A badge marks changes since the player last opened it.</summary>
sealed class ChallengeIcon : Component
{
    const uint TopPlaces = 10;
    const uint BestPlaces = 5;

    readonly PlayerLeaderboards _leaderboards;
    readonly DisposableGroup _subscriptions = new();
    LeaderboardPeriod? _challenge;
    EventIcon? _icon;
    uint _place;
    bool _hasPrize;

    public ChallengeIcon(PlayerLeaderboards leaderboards, IReadOnlyObservableValue<LeaderboardPeriod?> active)
    {
        _leaderboards = leaderboards;
        Stack().Size(EventIcon.Width, EventIcon.Height).Add(this);
        Node.Own(_subscriptions);
        Node.Own(active.Subscribe(Follow));
        Node.Own(leaderboards.Shown.Subscribe(shown =>
        {
            if (shown.Id == _challenge?.Id) _icon!.HasBadge = false;
        }));
    }

    void Follow(LeaderboardPeriod? challenge)
    {
        _subscriptions.Clear();
        _icon?.Node.Destroy();
        _challenge = challenge;
        Node.Active = challenge is not null;
        if (challenge is null) return;

        var (leaderboard, prize) = (challenge.Leaderboard, challenge.Leaderboard.TotalPrize);
        _icon = new(
            Item(leaderboard.Type == LeaderboardType.Medals ? "medal" : "trophy-gold"), Term(leaderboard.Name, Styles.Strong),
            () => challenge.TimeLeft, () => _leaderboards.Show(challenge), Line(Amounts.Prize(prize.Cash, prize.Gems), Styles.Strong with { Size = 30 }));
        _icon.Node.Fill().SetParent(Node);
        (_place, _hasPrize) = (challenge.OwnPlace.Value, challenge.OwnPrize.Value.HasCashOrGems());
        _subscriptions.Add(challenge.OwnPlace.SubscribeToChanges(OnPlaceChanged));
        _subscriptions.Add(challenge.OwnPrize.SubscribeToChanges(OnPrizeChanged));
        _subscriptions.Add(challenge.State.SubscribeToChanges(state =>
        {
            if (state == LeaderboardPeriodState.Results) _icon.HasBadge = true;
        }));
    }

    /// <summary>Shows the badge if the player has climbed, has dropped out of the top 10, or has another place in the top 5.</summary>
    void OnPlaceChanged(uint place)
    {
        if (place == 0) return;
        if (place < _place || place > TopPlaces && _place is > 0 and <= TopPlaces || place <= BestPlaces) _icon!.HasBadge = true;
        _place = place;
    }

    void OnPrizeChanged(Prize prize)
    {
        if (_hasPrize && !prize.HasCashOrGems()) _icon!.HasBadge = true;
        _hasPrize = prize.HasCashOrGems();
    }
}
