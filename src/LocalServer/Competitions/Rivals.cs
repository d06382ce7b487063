using LocalServer.Accounts;
using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>The people whom a lone player competes with, again and again the same few hundred.</summary>
static class Rivals
{
    const int Count = 400;
    const long LongestWait = 100;

    public static readonly Rival[] All = Invent();

    /// <summary>Fills the room of a game that was just played: some rivals were there before, others come within a minute or two.</summary>
    public static List<Opponent> Meet(Call call, Pass pass, Tournament tournament)
    {
        var number = call.Data.Value<long>($"select number from passes where id = {pass.Id}");
        var luck = call.Luck($"room {number}");
        var level = Level(call, tournament.Game);
        // Who plays for the first time sees the result, and the prize, at once.
        var wait = Passes.GamesPlayed(call) == 1 ? 0 : luck.NextInt64(LongestWait / 2, LongestWait);
        return [.. Pick(tournament.RoomSize - 1, luck).Select(rival => new Opponent(
            rival.Number,
            Score: rival.Play(tournament.Game, level, luck),
            Free: tournament.FreeEvery is not null && (tournament.Prices is [] || luck.Next(3) > 0),
            Joins: call.Now + luck.NextInt64(-2 * LongestWait, wait + 1)))];
    }

    public static IEnumerable<Rival> Pick(int count, Random luck)
    {
        var all = All.ToArray();
        luck.Shuffle(all);
        return all.Take(count);
    }

    /// <summary>Rivals are about as good as the player has been lately; losing on purpose makes them only a little weaker.</summary>
    static double Level(Call call, Game game)
    {
        var scores = call.Data.Rows($"""
            select score from passes where player = {call.Player} and game = {game.Id} and score is not null
            order by number desc limit 10
            """, row => row.GetInt64(0));
        return Math.Max(Math.Max(scores.Average(), scores.Max() / 2.0), game.TypicalScore / 10.0);
    }

    static Rival[] Invent()
    {
        var luck = new Random(1);
        return [.. RivalNames.Invent(Count, luck).Select((name, number) =>
            new Rival(number, name, luck.GetItems(Avatars.All, 1)[0], Skill: Rival.Spread(0.2, luck)))];
    }
}

/// <summary>A rival as one room meets it.</summary>
sealed record Opponent(int Number, long Score, bool Free, long Joins);
