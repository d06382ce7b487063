/*
 * Counts frames and unscaled time in OnUpdate, while a one-second timer started in OnStart turns
 * both into an average and resets them.
 */
using System.Globalization;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;

namespace Velkor.Extras.Console;

/// <summary>Shows the frame rate, updated every second. It persists when another scene is loaded.</summary>
public sealed class FpsMeter : Component
{
    int _frameCount;
    float _elapsedTime;

    public required Label FpsText { get; init; }

    protected override void OnStart()
    {
        App.Scenes.Persist(Node);
        Node.Own(App.Clock.Unscaled.Every(1, ShowRate));
    }

    protected override void OnUpdate()
    {
        _frameCount++;
        _elapsedTime += App.Clock.UnscaledDeltaTime;
    }

    void ShowRate()
    {
        // Without a new frame the old text stays, instead of the result of 0 / 0.
        if (_frameCount == 0) return;
        // For example, 30 frames in 0.5 seconds show "60.0".
        FpsText.Text = (_frameCount / _elapsedTime).ToString("F1", CultureInfo.InvariantCulture);
        _frameCount = 0;
        _elapsedTime = 0;
    }
}
