namespace Velkor.Zentrix.Games.Host;

/// <summary>
/// A screen that is shown while the game is stopped: before it starts, or during a pause. The answer is true if the player gives up.
/// </summary>
/// <param name="score">Returns the score that counts if the player gives up.</param>
abstract class PausedGameScreen(Func<uint> score) : AppScreen<bool>
{
    public Task<bool> AskToEndAsync() => WhileAlive(Open(new EndGameScreen(score())).Answer);

    protected async void GiveUp()
    {
        if (await AskToEndAsync()) Close(true);
    }
}
