namespace LocalServer.Competitions;

/// <summary>A competition that is always open. Each game is ranked in its own room.</summary>
sealed record Tournament(string Id, string Name, int RoomSize)
{
    public Game Game { get; init; } = Games.Blocks;
    public bool Enabled { get; init; } = true;

    /// <summary>Number of levels that a player must have completed to enter.</summary>
    public int UnlockLevel { get; init; }

    /// <summary>Cooldown of the free entry in seconds: 0 if it is always open, null if there is no free entry.</summary>
    public long? FreeEvery { get; init; }

    /// <summary>Alternative entry prices.</summary>
    public Price[] Prices { get; init; } = [];

    public required Prize[] Prizes { get; init; }

    /// <summary>First prize in cash.</summary>
    public long FirstPrizeCents => Prizes[0].Cents;

    /// <summary>Paid games win more medals.</summary>
    public static int MedalMultiplier(bool freeEntry) => freeEntry ? 1 : 5;
}
