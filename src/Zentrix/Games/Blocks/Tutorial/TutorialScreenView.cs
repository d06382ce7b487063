using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>Says how long the game takes that begins now.</summary>
public sealed class TutorialScreenView : BaseViewBehaviour
{
    const double ShowDelay = 0.3;

    Action? _closed;

    public required Label TimerText { get; init; }

    public required Button Button { get; init; }

    public void SetCtx(float gameDurationInSeconds)
    {
        var duration = TimeSpan.FromSeconds(gameDurationInSeconds);
        TimerText.Text = $"{duration.Minutes:00}:{duration.Seconds:00}";
        Button.Clicked += Close;
        Node.Active = false;
    }

    public void Show(Action closed)
    {
        _closed = closed;
        Node.Own(App.Clock.Game.After(ShowDelay, () => Node.Active = true));
    }

    protected override void OnEnabled() => Node.Find<FadeGroup>()?.FadeTo(1, Pace.Normal).From(0);

    void Close()
    {
        Node.Active = false;
        _closed?.Invoke();
        _closed = null;
    }
}
