namespace LocalServer.Competitions;

/// <summary>A competition that is always open: each game is ranked in a room of its own.</summary>
sealed record Tournament(string Id, string Name, int RoomSize)
{
    public Game Game { get; init; } = Games.Blocks;
    public bool Enabled { get; init; } = true;

    /// <summary>How many levels a player must have completed to enter.</summary>
    public int UnlockLevel { get; init; }

    /// <summary>Seconds from one free entry to the next; without it every entry costs something.</summary>
    public long? FreeEvery { get; init; }

    /// <summary>The prices at which a player may enter, each on its own.</summary>
    public Price[] Prices { get; init; } = [];

    public required Prize[] Prizes { get; init; }

    /// <summary>What the first place wins in cash.</summary>
    public long Cents => Prizes[0].Cents;

    /// <summary>Paid games win more medals.</summary>
    public static int MedalMultiplier(bool freeEntry) => freeEntry ? 1 : 5;
}

readonly record struct Price(long Cents = 0, long Gems = 0);
