using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.World;

namespace Velkor.Extras.Ui;

/// <summary>Makes the camera on its node show a fixed width of the world.</summary>
public sealed class CameraWidthFitter : Component
{
    Camera? _camera;

    public float SceneWidth { get; set; } = 13;

    /// <summary>The minimum half-height of the view, in world units.</summary>
    public float CameraSizeMin { get; set; }

    protected override void OnStart()
    {
        _camera = Node.Get<Camera>();
        Fit();
    }

    protected override void OnUpdate() => Fit();

    void Fit()
    {
        if (_camera is null) return;
        _camera.HalfHeight = Math.Max(CameraSizeMin, SceneWidth / Screen.Size.X * 0.5f * Screen.Size.Y);
    }
}
