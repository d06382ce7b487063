namespace Velkor.Engine.Sound;

/// <summary>Vibrations, by pattern number. A subscriber drives the hardware; on a desktop there is none.</summary>
public sealed class Haptics
{
    public event Action<int>? Played;

    /// <summary>False where nothing can vibrate.</summary>
    public bool IsAvailable => Played is not null;

    public bool IsMuted { get; set; }

    public void Play(int pattern)
    {
        if (!IsMuted) Played?.Invoke(pattern);
    }
}
