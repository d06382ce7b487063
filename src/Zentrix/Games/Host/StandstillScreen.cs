namespace Velkor.Zentrix.Games.Host;

/// <summary>What the player sees while a game stands still, before it begins or in a pause. True: they give it up.</summary>
/// <param name="score">What counts if they do.</param>
abstract class StandstillScreen(Func<uint> score) : AppScreen<bool>
{
    /// <summary>Whether they really want to end the game.</summary>
    public Task<bool> AskToEndAsync() => Keep(Open(new EndGameScreen(score())).Answer);

    protected async void GiveUp()
    {
        if (await AskToEndAsync()) Close(true);
    }
}
