using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>All tournaments, in display order.</summary>
static class Tournaments
{
    const long Minute = 60;

    // Shared by tournaments in several games.
    static readonly Prize[] CupPrizes =
    [
        new(1, Gems: 60, Medals: 10),
        new(2, Gems: 35, Medals: 6),
        new(3, Gems: 20, Medals: 3),
        new(5, Medals: 1),
    ];
    static readonly Prize[] GemPrizes =
    [
        new(1, Gems: 170, Medals: 12),
        new(2, Gems: 100, Medals: 8),
        new(3, Gems: 60, Medals: 5),
        new(4, Gems: 40, Medals: 2),
        new(8, Medals: 1),
    ];
    static readonly Prize[] TablePrizes =
    [
        new(1, Cents: 2_40, Medals: 10),
        new(2, Cents: 1_30, Medals: 6),
        new(3, Cents: 80, Medals: 3),
        new(5, Medals: 1),
    ];

    /// <summary>The tournament of the weekly event. It gives no medals, because no leaderboard counts them.</summary>
    public static readonly Tournament OfEvent = new("star-week-vortawing", "Star Week", RoomSize: 10)
    {
        Game = Games.Vortawing,
        FreeEvery = 60 * Minute,
        Prices = [new(Gems: 60)],
        Prizes =
        [
            new(1, Gems: 250),
            new(2, Gems: 150),
            new(3, Gems: 80),
            new(5, Gems: 45),
        ],
    };

    // Stored rooms refer to their tournament: disable it instead of deleting it, and never reduce its room size.
    public static readonly Tournament[] All =
    [
        new("sunrise-cup", "Sunrise Cup", RoomSize: 5)
        {
            FreeEvery = 0,
            Prices = [new(Gems: 20)],
            Prizes = CupPrizes,
        },
        new("lucky-coin", "Lucky Coin", RoomSize: 10)
        {
            FreeEvery = 10 * Minute,
            Prizes =
            [
                new(1, Cents: 50, Medals: 12),
                new(2, Cents: 25, Medals: 8),
                new(3, Cents: 10, Medals: 5),
                new(6, Gems: 25, Medals: 2),
                new(10, Medals: 1),
            ],
        },
        new("gem-rush", "Gem Rush", RoomSize: 8)
        {
            Prices = [new(Gems: 50)],
            Prizes = GemPrizes,
        },
        new("duel", "Duel", RoomSize: 2)
        {
            UnlockLevel = 1,
            Prices = [new(Cents: 50)],
            Prizes = [new(1, Cents: 90, Medals: 6), new(2, Medals: 1)],
        },
        new("silver-table", "Silver Table", RoomSize: 5)
        {
            UnlockLevel = 3,
            Prices = [new(Cents: 1_00)],
            Prizes = TablePrizes,
        },
        new("golden-crown", "Golden Crown", RoomSize: 10)
        {
            UnlockLevel = 6,
            Prices = [new(Cents: 3_00)],
            Prizes =
            [
                new(1, Cents: 11_00, Medals: 20),
                new(2, Cents: 7_00, Medals: 12),
                new(3, Cents: 4_50, Medals: 8),
                new(5, Cents: 2_25, Medals: 4),
                new(10, Medals: 1),
            ],
        },

        new("rainbow-cup", "Rainbow Cup", RoomSize: 5)
        {
            Game = Games.Match3,
            FreeEvery = 0,
            Prizes = CupPrizes,
        },
        new("gem-garden", "Gem Garden", RoomSize: 8)
        {
            Game = Games.Match3,
            Prices = [new(Gems: 50)],
            Prizes = GemPrizes,
        },
        new("ruby-table", "Ruby Table", RoomSize: 5)
        {
            Game = Games.Match3,
            UnlockLevel = 3,
            Prices = [new(Cents: 1_00)],
            Prizes = TablePrizes,
        },

        OfEvent,
    ];

    public static void AddTo(Api api)
    {
        api.Post("multipass-tournament/info", call => Describe(call, Of(call.Text("tournament_id"))));
        api.Post("multipass-tournament/slice", call =>
        {
            var ids = call.Texts("tournament_ids");
            return All.Where(tournament => ids.Contains(tournament.Id)).Select(tournament => Describe(call, tournament)).ToList();
        });
    }

    /// <summary>Null if the tournament is unknown: a newer version may have used the same data folder.</summary>
    public static Tournament? Find(string id) => All.FirstOrDefault(tournament => tournament.Id == id);

    public static Tournament Of(string id) =>
        Find(id) ?? throw new Refusal("tournament_unknown", "There is no such tournament.");

    public static int UnlockLevel(Call call, Tournament tournament) =>
        call.Options.LevelsUnlockTournaments ? tournament.UnlockLevel : 0;

    static object Describe(Call call, Tournament tournament) => new
    {
        tournament.Id,
        tournament.Name,
        SystemName = tournament.Id,
        GameId = tournament.Game.Id,
        tournament.Enabled,
        OrderIndex = Array.IndexOf(All, tournament),
        UnlockLevel = UnlockLevel(call, tournament),
        StartPrice = new
        {
            Ticket = 0,
            Token = 0,
            AdAllowed = tournament.FreeEvery is not null,
            AdCount = tournament.FreeEvery is null ? 0 : 1,
            Options = tournament.Prices.Select(price => new
            {
                Token = price.Cents / 100m,
                Ticket = price.Gems,
                MedalMultiplier = Tournament.MedalMultiplier(freeEntry: false),
            }),
        },
        Rewards = tournament.Prizes.Select(prize => new
        {
            LowPlace = prize.LastPlace - 1,
            Token = prize.Cents / 100m,
            Ticket = prize.Gems,
            LbMedalsAd = prize.Medals,
            Experience = 0,
            ExperiencePercent = 0,
            Options = tournament.Prices.Select(_ => new
            {
                Token = prize.Cents / 100m,
                Ticket = prize.Gems,
                MedalMultiplier = Tournament.MedalMultiplier(freeEntry: false),
                Experience = 0,
                LbMedals = prize.Medals * Tournament.MedalMultiplier(freeEntry: false),
            }),
        }),
        tournament.RoomSize,
        MaxParticipantPasses = 1,
        AdStartAvailableAt = Passes.NextFreeEntry(call, tournament),
    };
}
