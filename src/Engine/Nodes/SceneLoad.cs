using Velkor.Engine.Timing;

namespace Velkor.Engine.Nodes;

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad : EngineOperation
{
    Scene? _scene;

    public Scene Scene
    {
        get => _scene ?? throw new InvalidOperationException("The scene isn't loaded yet");
        internal set => _scene = value;
    }
}
