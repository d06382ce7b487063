using Velkor.Engine.Input;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>
/// A short message that slides in from the top, above everything. It disappears by itself, or when it is swiped up. While its parent is
/// hidden, it waits.
/// </summary>
sealed class Toast : Component
{
    const float HiddenOffset = 400;
    const float DismissDistance = 24;

    /// <summary>Earlier presses have no effect, because they were meant for the screen below the message.</summary>
    const double SecondsBeforePress = 0.5;

    readonly Label _title = Line("", Styles.Strong);
    readonly Label _text = Paragraph("", Styles.Small);
    readonly Node _card;
    readonly Action? _dismissed;
    IDisposable? _dismissTimer;
    double _shownAt;

    /// <param name="pressed">Called when the player presses the message.</param>
    /// <param name="dismissed">Called when the message was swiped away or has timed out.</param>
    public Toast(Action pressed, Action? dismissed = null)
    {
        _dismissed = dismissed;
        _text.MaxLines = 3;
        _card = Row(
            Image(Pictures.Find("Brand/mark")).Size(112, 112),
            Column(_title, _text).Gap(Spacing.Tiny).Grow())
            .Gap(Spacing.Medium).Pad(Spacing.Medium).FitHeight().On(Surfaces.Raised with { Radius = CornerRadius.Button }).Hidden();
        var area = _card.Add(new PointerArea { DragAxis = DragAxis.Vertical });
        area.Clicked += _ =>
        {
            if (App.Clock.UnscaledTime - _shownAt < SecondsBeforePress) return;
            App.Sounds.PlayOnce(Clips.ButtonPress);
            pressed();
        };
        area.Dragged += e => _card.AnchoredPosition = new(0, Math.Max(0, _card.AnchoredPosition.Y + e.Delta.Y));
        area.DragEnded += _ =>
        {
            if (_card.AnchoredPosition.Y > DismissDistance) Dismiss();
            else _card.MoveYTo(0, Pace.Quick).Unscaled();
        };
        Stack(_card.DockTop(0)).Fill(new(Spacing.Medium, Spacing.Medium, Spacing.Medium, 0)).OnLayer(ScreenLayer.Notification).Add(this);
    }

    /// <summary>Seconds until the message disappears.</summary>
    public double VisibleSeconds { get; init; } = 6;

    /// <summary>Tells the player that something has succeeded.</summary>
    public static void ShowSuccess(string term)
    {
        var parent = ScreensRoot.Find().AddChild("Success").Fill();
        var toast = new Toast(pressed: parent.Destroy, dismissed: parent.Destroy) { VisibleSeconds = 3 };
        toast.Node.SetParent(parent);
        toast.Show(Translate(term), "");
    }

    public void Show(string title, string text)
    {
        Hide();
        _card.Active = true;
        _title.SetPlain(title);
        _text.SetPlain(text);
        _text.Node.Active = text != "";
        if (IsRunning) SlideIn();
    }

    public void Hide()
    {
        _dismissTimer?.Dispose();
        App.Tweens.Kill(_card);
        _card.Active = false;
    }

    protected override void OnEnabled()
    {
        if (_card.Active) SlideIn();
    }

    protected override void OnDisabled() => _dismissTimer?.Dispose();

    void SlideIn()
    {
        _shownAt = App.Clock.UnscaledTime;
        App.Sounds.PlayOnce(Clips.PopupOpen);
        _card.MoveYTo(0, Pace.Slow).From(HiddenOffset).Ease(Ease.OutBack).Unscaled();
        _dismissTimer = App.Clock.Unscaled.After(VisibleSeconds, Dismiss);
    }

    void Dismiss()
    {
        _dismissTimer?.Dispose();
        _card.MoveYTo(HiddenOffset, Pace.Normal).Ease(Ease.InQuad).Unscaled().OnComplete(() =>
        {
            Hide();
            _dismissed?.Invoke();
        });
    }
}
