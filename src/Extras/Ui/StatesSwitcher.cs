using Velkor.Engine.Nodes;

namespace Velkor.Extras.Ui;

/// <summary>Shows one of several nodes.</summary>
public sealed class StatesSwitcher : Component
{
    public required IReadOnlyList<Node> StatesList { get; init; }

    /// <summary>Shown if the requested state doesn't exist.</summary>
    public Node? DefaultState { get; init; }

    /// <summary>The initial state. With -1, the nodes stay as the template defines them.</summary>
    public int DefaultStateIndex { get; init; } = -1;

    public Node? SwitchTo(int stateIndex)
    {
        foreach (var state in StatesList) state.Active = false;
        if (DefaultState is not null) DefaultState.Active = false;
        var shown = stateIndex >= 0 && stateIndex < StatesList.Count ? StatesList[stateIndex] : DefaultState;
        if (shown is not null) shown.Active = true;
        return shown;
    }

    public void SwitchToDefault() => SwitchTo(DefaultStateIndex);

    protected override void OnCreated()
    {
        if (DefaultStateIndex >= 0) SwitchToDefault();
    }
}
