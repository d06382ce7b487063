namespace Velkor.Engine.Sound;

/// <summary>Vibrations, by the number of their pattern. Whoever can make the device vibrate listens; on a desktop that is nobody.</summary>
public sealed class Haptics
{
    public event Action<int>? Played;

    /// <summary>False where nothing can vibrate.</summary>
    public bool IsAvailable => Played is not null;

    public bool Muted { get; set; }

    public void Play(int pattern)
    {
        if (!Muted) Played?.Invoke(pattern);
    }
}
