using Velkor.Engine.Input;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>
/// A toast: a short message that slides in from the top, above everything, and leaves by itself or when it is swiped up. It waits while it
/// can't be seen.
/// </summary>
sealed class Toast : Component
{
    const float Away = 400;
    const float Push = 24;

    readonly Label _title = Line("", Styles.Strong);
    readonly Label _text = Words("", Styles.Small);
    readonly Node _card;
    readonly Action? _left;
    IDisposable? _leaving;

    /// <param name="pressed">Called when the player taps the message.</param>
    /// <param name="left">Called when the message has left.</param>
    public Toast(Action pressed, Action? left = null)
    {
        _left = left;
        _text.MaxLines = 3;
        _card = Row(
            Image(Pictures.Find("Brand/mark")).Size(112, 112),
            Column(_title, _text).Gap(Spacing.Tiny).Grow())
            .Gap(Spacing.Medium).Pad(Spacing.Medium).FitHeight().On(Surfaces.Raised with { Radius = CornerRadius.Button }).Hidden();
        var area = _card.Add(new PointerArea { DragAxis = DragAxis.Vertical });
        area.Clicked += _ =>
        {
            App.Sounds.PlayOnce(Clips.ButtonPress);
            pressed();
        };
        area.Dragged += e => _card.AnchoredPosition = new(0, Math.Max(0, _card.AnchoredPosition.Y + e.Delta.Y));
        area.DragEnded += _ =>
        {
            if (_card.AnchoredPosition.Y > Push) Leave();
            else _card.MoveYTo(0, Pace.Quick).Unscaled();
        };
        Stack(_card.DockTop(0)).Fill(new(Spacing.Medium, Spacing.Medium, Spacing.Medium, 0)).OnLayer(ScreenLayer.Notification).Add(this);
    }

    /// <summary>Seconds until it leaves.</summary>
    public double ReadingTime { get; init; } = 6;

    public void Show(string title, string text)
    {
        Hide();
        _card.Active = true;
        _title.SetPlain(title);
        _text.SetPlain(text);
        _text.Node.Active = text != "";
        if (IsRunning) Arrive();
    }

    public void Hide()
    {
        _leaving?.Dispose();
        App.Tweens.Kill(_card);
        _card.Active = false;
    }

    protected override void OnEnabled()
    {
        if (_card.Active) Arrive();
    }

    protected override void OnDisabled() => _leaving?.Dispose();

    void Arrive()
    {
        App.Sounds.PlayOnce(Clips.PopupOpen);
        _card.MoveYTo(0, Pace.Slow).From(Away).Ease(Ease.OutBack).Unscaled();
        _leaving = App.Clock.Unscaled.After(ReadingTime, Leave);
    }

    void Leave()
    {
        _leaving?.Dispose();
        _card.MoveYTo(Away, Pace.Normal).Ease(Ease.InQuad).Unscaled().OnComplete(() =>
        {
            Hide();
            _left?.Invoke();
        });
    }
}
