namespace LocalServer.Competitions;

/// <summary>Which leaderboards a game counts for: those for cash entries, or those for all other games.</summary>
enum League
{
    Cash,
    Gems,
}
