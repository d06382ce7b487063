namespace Velkor.Engine.Sound;

/// <summary>Vibrations, by the number of their pattern. A desktop has nothing that vibrates, so they are only announced.</summary>
public sealed class Haptics
{
    public event Action<int>? Played;

    public void Play(int pattern) => Played?.Invoke(pattern);
}
