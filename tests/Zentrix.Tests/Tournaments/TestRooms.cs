/*
 * Builds tournaments, rooms and challenges with invented players for tests and pictures.
 * Tournament and Challenge set up prize tiers with Tier, and Participation and Challenge then make
 * one standing per place from Player and PrizeOf. Places start at 1, while tiers use zero-based
 * indexes, and PrizeOf translates between the two. Apart from the finish time of a challenge,
 * which depends on the app's clock, the same arguments give the same data, so pictures can be
 * compared.
 */
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Zentrix.Tests.Tournaments;

/// <summary>Tournaments and rooms full of players, as the server would describe them.</summary>
static class TestRooms
{
    /// <summary>
    /// The names mix scripts, accents and lengths to try out fonts and row widths. Larger rooms
    /// repeat them after ten places.
    /// </summary>
    static readonly string[] Names =
        ["Lucas M.", "Ольга Белова", "mateo_ruiz", "Александра Константинопольская", "Mei Tanaka", "Théo", "Ayşe K.", "Ingrid77", "Chloe W.", "Денис"];

    /// <summary>
    /// The id equals the name, so two tournaments with the same name also share their id. The game
    /// is nullable because GameType.Blocks can't be a default argument.
    /// </summary>
    public static Tournament Tournament(string name = "Lucky Coin", uint size = 10, GameType? game = null, params PrizeTier[] prizes)
    {
        // By default places 1 to 3 win cash, places 4 to 6 win 25 gems, and later places win
        // nothing.
        if (prizes.Length == 0) prizes = [Tier(0, 0, 2.4), Tier(1, 1, 1.25), Tier(2, 2, 0.8), Tier(3, 5, gems: 25)];
        return new()
        {
            Id = name,
            Name = name,
            Game = Game(game ?? GameType.Blocks),
            MaxParticipantCount = size,
            Prizes = prizes,
            TotalPrize = prizes.GetTotal(),
        };
    }

    static GameData Game(GameType type) => new() { TypeName = type.Name };

    /// <summary>
    /// Both ends are zero-based and included: Tier(3, 5) covers places 4, 5 and 6.
    /// </summary>
    public static PrizeTier Tier(uint from, uint to, double cash = 0, uint gems = 0) =>
        new(new() { Cash = cash, Gems = gems }, from, to);

    /// <summary>
    /// A room with this many players. The player's place is 0 if they aren't in it. The entry was free, or had the price with this index.
    /// </summary>
    public static Participation Participation(
        Tournament tournament, int played, int ownPlace, ParticipationState state = ParticipationState.InProgress, uint? price = null)
    {
        // A free entry and price 0 both store option index 0. Only IsAdPaid on the standings tells
        // them apart, so a null price must not be replaced by 0 earlier.
        var participation = new Participation
        {
            Id = $"{tournament.Id}-{played}",
            Number = (uint)played,
            Tournament = tournament,
            EntryOptionIndex = price ?? 0,
            ParticipantCount = played,
            OwnBestPlace = (uint)ownPlace,
            OwnPrize = PrizeOf(tournament.Prizes, ownPlace),
            Standings = [.. Enumerable.Range(1, played).Select(place => new Standing(
                Player(place, isOwn: place == ownPlace) with { IsAdPaid = price is null }, PrizeOf(tournament.Prizes, place)))],
        };
        participation.State.Value = state;
        return participation;
    }

    /// <summary>A Blocks challenge with this many players.</summary>
    public static LeaderboardPeriod Challenge(PrizeCurrency type, int players, int ownPlace, TimeSpan left)
    {
        // Any currency other than cash makes the gem variant, which ranks by best score.
        var isCash = type == PrizeCurrency.Cash;
        var challenge = new LeaderboardPeriod
        {
            Id = $"{type}",
            FinishTime = App.Clock.UtcNow.UtcDateTime + left,
            Leaderboard = new()
            {
                Id = $"{type}",
                Name = isCash ? "Crown League" : "Score of the Day",
                Description = isCash ? "Every game with a cash entry adds points." : "Your best free or gem game today counts.",
                GameTypes = { GameType.Blocks },
                IsBestScore = !isCash,
                PrizeCurrency = type,
                TotalPrize = isCash ? new() { Cash = 26 } : new() { Gems = 1340 },
                Prizes = isCash ? [Tier(0, 0, 10), Tier(1, 1, 6), Tier(2, 2, 3), Tier(3, 9, 1)] : [Tier(0, 0, gems: 300), Tier(1, 9, gems: 60)],
            },
        };
        // A challenge with no time left, or a negative time, is already in its results.
        challenge.State.Value = left > TimeSpan.Zero ? LeaderboardPeriodState.InProgress : LeaderboardPeriodState.Results;
        challenge.OwnPlace.Value = (uint)ownPlace;
        challenge.Standings.Value = [.. Enumerable.Range(1, players).Select(place => new Standing(
            Player(place, isOwn: place == ownPlace), PrizeOf(challenge.Leaderboard.Prizes, place)))];
        return challenge;
    }

    /// <summary>
    /// Needs a place of at least 1, since 0 would give a negative index into the names. Scores fall
    /// with the place: 48,362 for place 1 and 4,934 for place 12. From there the large step stops
    /// and each place costs one point, because the full step would take place 14 below zero, which
    /// a uint can't hold.
    /// </summary>
    public static RankedPlayer Player(int place, bool isOwn = false) => new()
    {
        Id = $"player-{place}",
        Name = Names[(place - 1) % Names.Length],
        AvatarImage = Avatar(place + 1),
        Place = (uint)place,
        Score = (uint)(52_310 - 3_947 * Math.Min(place, 12) - place),
        IsOwn = isOwn,
    };

    /// <summary>Sets the name and avatar that the player has in screenshots.</summary>
    public static void Name(PlayerState player) => (player.Name.Value, player.AvatarImage.Value) = ("Maria Silva", Avatar(26));

    /// <summary>
    /// Numbers wrap around within 01 to 30, so 31 gives 01 again. The number must be at least 1.
    /// </summary>
    public static string Avatar(int number) => $"https://art.zentrix.game/avatars/{(number - 1) % 30 + 1:00}.png";

    /// <summary>
    /// Place 4 matches a tier from index 3, since 3 &lt; 4 and 4 &lt;= its end + 1. Place 0 and
    /// places behind the last tier match nothing and get the prize of a default tier.
    /// </summary>
    static Prize PrizeOf(IEnumerable<PrizeTier> tiers, int place) =>
        tiers.FirstOrDefault(tier => tier.FromPlaceIndex < place && place <= tier.ToPlaceIndex + 1).Prize;
}
