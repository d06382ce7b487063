namespace Velkor.Engine.Widgets;

/// <summary>What a button shows.</summary>
public enum ButtonState
{
    Ready,
    Pressed,

    /// <summary>Can't be pressed now.</summary>
    Off,
}
