namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>The rounds of a tournament, and the player's progress. Returns true if the player starts the next round.</summary>
sealed class RoundsScreen : AppScreen<bool>
{
    public RoundsScreen(string tournament, IReadOnlyList<RoundData> rounds)
    {
        CloseButton = TextButton("Universal.NotNow");
        var next = rounds.FirstOrDefault(round => round.State is RoundState.ReadyToGame or RoundState.Lose);
        var price = next is { EntryGems: > 0 } ? Line(Amounts.Gems(next.EntryGems), Styles.Strong.In(Palette.OnGold)) : null;
        var play = MainButton(next?.State == RoundState.Lose ? "Universal.TryAgain" : "Universal.Play", tag: price);
        play.Clicked += () => Close(true);
        play.Node.Active = next is not null;
        Popup([Term(tournament, Styles.Title.Centered()), .. rounds.Select(BuildRow), play, CloseButton]).Named("Rounds").Add(this);
    }

    static Node BuildRow(RoundData round)
    {
        var title = round.State == RoundState.NotReady ? $"{round.Index + 1}" : Translate("Rounds.Stage", round.Index + 1);
        var status = round.State switch
        {
            RoundState.WaitingPlayers => "Rounds.Waiting",
            RoundState.Win or RoundState.Claimed => "Rounds.Win",
            RoundState.Lose => "Rounds.Lose",
            _ => null,
        };
        var multiplier = round.State is RoundState.ReadyToGame or RoundState.WaitingPlayers
            ? Line($"x{round.ScoreMultiplier:0.0}", Styles.Number.In(Palette.GoldLight))
            : null;
        return Row(Line(title, Styles.Strong).Grow(), status is null ? null : Fit(Term(status, Styles.Small)), multiplier)
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(112).On(round.State == RoundState.ReadyToGame ? Surfaces.OwnRow : Surfaces.Well).Named("Round");
    }
}
