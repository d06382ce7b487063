namespace Velkor.Zentrix.Look.Popups;

/// <summary>The tweens that a template may carry, by the name it gives them.</summary>
public enum AnimTag
{
    None = 0,
    ShowAnim = 1,
    HideAnim = 2,
    PulseAnim = 3,
}
