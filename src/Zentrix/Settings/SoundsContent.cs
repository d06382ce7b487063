/*
 * Supplies default clips, each of which a creator can replace through its init accessor.
 */
using Velkor.Engine.Sound;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Settings;

/// <summary>The sounds that all screens share.</summary>
public sealed class SoundsContent
{
    /// <summary>
    /// Countdown is indexed in playing order: three seconds left takes index 0, one second left
    /// takes index 2.
    /// </summary>
    public Clip OnTimer1SecSound { get; init; } = Clips.Countdown[2];
    public Clip OnTimer2SecSound { get; init; } = Clips.Countdown[1];
    public Clip OnTimer3SecSound { get; init; } = Clips.Countdown[0];
    public Clip OnGameOverSound { get; init; } = Clips.GameOver;
    public Clip CurrencyFxSound { get; init; } = Clips.Coin;
}
