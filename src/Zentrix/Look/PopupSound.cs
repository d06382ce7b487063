using Velkor.Engine.Sound;

namespace Velkor.Zentrix.Look;

/// <summary>Plays a sound whenever its node appears.</summary>
public sealed class PopupSound : Component
{
    public required Clip Sound { get; set; }

    protected override void OnEnabled() => App.Sounds.PlayOnce(Sound);
}
