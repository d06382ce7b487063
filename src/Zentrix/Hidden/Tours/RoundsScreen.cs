namespace Velkor.Zentrix.Hidden.Tours;

/// <summary>A tournament of several rounds, and how far the player is. True: the player wants to play the next one.</summary>
sealed class RoundsScreen : AppScreen<bool>
{
    public RoundsScreen(string tournament, IReadOnlyList<RoundData> rounds)
    {
        BackButton = TextButton("Universal.NotNow");
        BackButton.Clicked += Close;
        var next = rounds.FirstOrDefault(round => round.State is RoomState.READY_TO_GAME or RoomState.LOSE);
        var price = next is { EntryGems: > 0 } ? Line(Amounts.Gems(next.EntryGems), Styles.Strong.In(Palette.OnGold)) : null;
        var play = MainButton(next?.State == RoomState.LOSE ? "Universal.TryAgain" : "Universal.Play", tag: price);
        play.Clicked += () => Close(true);
        play.Node.Active = next is not null;
        Popup([Term(tournament, Styles.Title.Centered()), .. rounds.Select(BuildRow), play, BackButton]).Named("Rounds").Add(this);
    }

    static Node BuildRow(RoundData round)
    {
        var title = round.State == RoomState.NOT_READY ? $"{round.Index + 1}" : Translate("Rounds.Stage", round.Index + 1);
        var status = round.State switch
        {
            RoomState.WAITING_PLAYERS => "Rounds.Waiting",
            RoomState.WIN or RoomState.CLAIMED => "Rounds.Win",
            RoomState.LOSE => "Rounds.Lose",
            _ => null,
        };
        var multiplier = round.State is RoomState.READY_TO_GAME or RoomState.WAITING_PLAYERS
            ? Line($"x{round.ScoreMultiplier:0.0}", Styles.Number.In(Palette.GoldLight))
            : null;
        return Row(Line(title, Styles.Strong).Grow(), status is null ? null : Fit(Term(status, Styles.Small)), multiplier)
            .Gap(Room.Medium).Pad((Room.Medium, 0)).Height(112).On(round.State == RoomState.READY_TO_GAME ? Surfaces.OwnRow : Surfaces.Well).Named("Round");
    }
}
