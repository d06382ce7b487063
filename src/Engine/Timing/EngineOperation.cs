namespace Velkor.Engine.Timing;

/// <summary>Work of the engine that ends in a later frame, such as the loading of a scene.</summary>
public class EngineOperation
{
    /// <summary>Raised once, on the main thread.</summary>
    public event Action? Completed;

    public bool IsDone { get; private set; }

    /// <summary>Called by the one who does the work, on the main thread.</summary>
    public void Finish()
    {
        if (IsDone) return;
        IsDone = true;
        Completed?.Invoke();
    }
}
