using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Engine.Platform;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Notifications;

/// <summary>Shows in the window what the desktop can't show: it slides in from the top, and leaves by itself or pushed up.</summary>
sealed class NotificationCard : Component
{
    const double ReadingTime = 6;
    const float Away = 400;
    const float Push = 24;

    readonly Label _title = Line("", Styles.Strong);
    readonly Label _text = Words("", Styles.Small);
    readonly Node _card;
    IDisposable? _leaving;
    Notification? _notification;

    public NotificationCard()
    {
        _text.MaxLines = 3;
        _card = Row(
            Image(Pictures.Find("Brand/mark")).Size(112, 112),
            Column(_title, _text).Gap(Room.Tiny).Grow())
            .Gap(Room.Medium).Pad(Room.Medium).FitHeight().On(Surfaces.Raised with { Radius = Round.Button });
        var area = _card.Add(new PointerArea { DragAxis = DragAxis.Vertical });
        area.Clicked += _ => App.Device.Notifications.Press(_notification!);
        area.Dragged += e => _card.AnchoredPosition = new(0, Math.Max(0, _card.AnchoredPosition.Y + e.Delta.Y));
        area.DragEnded += _ =>
        {
            if (_card.AnchoredPosition.Y > Push) Dismiss();
            else _card.MoveYTo(0, Pace.Quick).Unscaled();
        };
        Stack(_card.DockTop(0)).Fill(new(Room.Medium, Room.Medium, Room.Medium, 0))
            .OnLayer(ScreenLayer.Notification).Named("Notification").Add(this);
        Node.Own(App.Device.Notifications.InWindow.Subscribe(Show));
    }

    protected override void OnDestroyed() => _leaving?.Dispose();

    void Show(Notification? notification)
    {
        _leaving?.Dispose();
        App.Tweens.Kill(_card);
        _notification = notification ?? _notification;
        _card.Active = notification is not null;
        if (notification is null) return;

        _title.SetPlain(notification.Title);
        _text.SetPlain(notification.Text);
        _text.Node.Active = notification.Text != "";
        _card.MoveYTo(0, Pace.Slow).From(Away).Ease(Ease.OutBack).Unscaled();
        _leaving = App.Clock.Unscaled.After(ReadingTime, Dismiss);
    }

    void Dismiss()
    {
        _leaving?.Dispose();
        var id = _notification!.Id;
        _card.MoveYTo(Away, Pace.Normal).Ease(Ease.InQuad).Unscaled().OnComplete(() => App.Device.Notifications.Cancel(id));
    }
}
