namespace Velkor.Zentrix.Games.Host;

/// <summary>Gives a game a time limit. It shows nothing itself.</summary>
public sealed class GameOverTimerView : BaseViewBehaviour
{
    public required float DurationInSeconds { get; init; }
}
