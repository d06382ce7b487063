namespace LocalServer.Competitions;

/// <summary>Which leaderboards a game counts for: those of games entered with cash alone, or those of all others.</summary>
enum League
{
    Cash,
    Gems,
}
