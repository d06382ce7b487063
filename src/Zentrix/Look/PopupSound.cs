using Velkor.Engine.Sound;

namespace Velkor.Zentrix.Look;

/// <summary>Lets its node be heard whenever it appears.</summary>
public sealed class PopupSound : Component
{
    public required Clip Sound { get; set; }

    protected override void OnEnabled() => App.Sounds.PlayOnce(Sound);
}
