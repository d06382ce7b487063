namespace Velkor.Zentrix.Tournaments;

public static class TournamentsConstants
{
    /// <summary>What a free entry multiplies medals by.</summary>
    public const int FREE_MEDALS_MULTIPLAYER = 1;

    public const int DEFAULT_MEDALS_MULTIPLAYER = 5;
}
