namespace Velkor.Zentrix.Hidden.Tours;

/// <summary>A tournament of several rounds, and how far the player is. True: the player wants to play the next one.</summary>
sealed class RoundsScreen : AppScreen<bool>
{
    public RoundsScreen(string tournament, IReadOnlyList<RoundData> rounds)
    {
        CloseButton = TextButton("Universal.NotNow");
        var next = rounds.FirstOrDefault(round => round.State is RoomState.ReadyToGame or RoomState.Lose);
        var price = next is { EntryGems: > 0 } ? Line(Amounts.Gems(next.EntryGems), Styles.Strong.In(Palette.OnGold)) : null;
        var play = MainButton(next?.State == RoomState.Lose ? "Universal.TryAgain" : "Universal.Play", tag: price);
        play.Clicked += () => Close(true);
        play.Node.Active = next is not null;
        Popup([Term(tournament, Styles.Title.Centered()), .. rounds.Select(BuildRow), play, CloseButton]).Named("Rounds").Add(this);
    }

    static Node BuildRow(RoundData round)
    {
        var title = round.State == RoomState.NotReady ? $"{round.Index + 1}" : Translate("Rounds.Stage", round.Index + 1);
        var status = round.State switch
        {
            RoomState.WaitingPlayers => "Rounds.Waiting",
            RoomState.Win or RoomState.Claimed => "Rounds.Win",
            RoomState.Lose => "Rounds.Lose",
            _ => null,
        };
        var multiplier = round.State is RoomState.ReadyToGame or RoomState.WaitingPlayers
            ? Line($"x{round.ScoreMultiplier:0.0}", Styles.Number.In(Palette.GoldLight))
            : null;
        return Row(Line(title, Styles.Strong).Grow(), status is null ? null : Fit(Term(status, Styles.Small)), multiplier)
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(112).On(round.State == RoomState.ReadyToGame ? Surfaces.OwnRow : Surfaces.Well).Named("Round");
    }
}
