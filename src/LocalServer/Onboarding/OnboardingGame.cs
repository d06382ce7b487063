using LocalServer.Competitions;
using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Onboarding;

/// <summary>A game of the onboarding, played once. Every place wins a prize.</summary>
sealed record OnboardingGame(string Name, Prize[] Prizes)
{
    public const int Players = 10;

    public static void AddTo(Api api) => api.AddMigrations("staged_games", """
        create table if not exists staged_games (
            player text not null references players on delete cascade,
            game text not null,
            score integer not null,
            played integer not null,
            primary key (player, game)
        ) without rowid
        """);

    public static long CountPlayed(Call call) =>
        call.Data.Value<long>($"select count(*) from staged_games where player = {call.Player}");

    /// <summary>Pays the prize immediately. Only the first score counts, so retries are safe.</summary>
    public void Commit(Call call)
    {
        var score = call.Number("score");
        var game = GameOf(call);
        game.Check(score, seconds: game.MaxSeconds);
        if (call.Data.Run($"insert or ignore into staged_games values ({call.Player}, {Name}, {score}, {call.Now})") == 0)
            return;
        Ranking.AddOnboardingGame(call, game, score, DrawRivals(call, game, score));
        var prize = PrizeOf(Standings(call, score).FindIndex(row => row.Id == call.Player));
        Wallet.Give(call, Currency.Bonus, prize.Cents, "first game", Name);
        Wallet.Give(call, Currency.Gems, prize.Gems, "first game", Name);
    }

    public object Result(Call call) =>
        Results(call).SingleOrDefault() ?? throw new Refusal("game_missing", "This game was not played yet.");

    /// <summary>A list with the game's result; empty if it wasn't played yet.</summary>
    public IEnumerable<object> Results(Call call) => call.Data.Rows(
        $"select score, played from staged_games where player = {call.Player} and game = {Name}",
        row => Describe(Standings(call, row.GetInt64(0)), played: row.GetInt64(1)));

    object Describe(List<Row> standings, long played) => new
    {
        Id = Name,
        Players = standings.Select((row, place) => new
        {
            row.Id,
            row.Name,
            AvatarImage = row.Avatar,
            Place = place,
            row.Score,
            Reward = new { Tickets = PrizeOf(place).Gems, Tokens = PrizeOf(place).Cents / 100m, Medals = 0, Experience = 0 },
        }),
        StartedAt = played,
        FinishedAt = played,
    };

    Prize PrizeOf(int index) => Prize.Of(place: index + 1, Prizes);

    /// <summary>Best first.</summary>
    List<Row> Standings(Call call, long score)
    {
        var own = call.Data.Rows($"select name, avatar from players where id = {call.Player}",
            row => new Row(call.Player, row.GetString(0), row.GetString(1), score));
        var rivals = DrawRivals(call, GameOf(call), score)
            .Select(drawn => new Row(drawn.Rival.Id, drawn.Rival.Name, drawn.Rival.Avatar, drawn.Score));
        // On a tie, the player ranks first.
        return [.. own.Concat(rivals).OrderByDescending(row => row.Score)];
    }

    /// <summary>Deterministic: returns the same rivals with the same scores every time.</summary>
    IEnumerable<(Rival Rival, long Score)> DrawRivals(Call call, Game game, long score)
    {
        var random = call.SeededRandom($"{Name} {call.Player}");
        var rivalScores = new RivalScores(game, Players, [score], RivalDifficulty.ForGems(game, [score]));
        return Rivals.Shuffled(random).DistinctBy(rival => rival.Avatar).Take(Players - 1).Select(rival => (rival, rivalScores.Play(rival, random)));
    }

    /// <summary>The client stores the chosen game as a player property, in JSON.</summary>
    static Game GameOf(Call call)
    {
        var choice = call.Data.Value<string>($"select value from properties where player = {call.Player} and key = 'ONBOARDING_GAME_ID'");
        return Games.Find(choice?.Trim('"')) ?? Games.Blocks;
    }

    sealed record Row(string Id, string Name, string Avatar, long Score);
}
