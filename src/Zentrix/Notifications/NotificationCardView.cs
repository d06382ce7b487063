using Velkor.Engine.Input;
using Velkor.Engine.Platform;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Notifications;

/// <summary>Shows in the window what the desktop can't show: it slides in from the top, and leaves by itself or pushed up.</summary>
sealed class NotificationCardView : BaseViewBehaviour
{
    const double ReadingTime = 6;
    const float Away = 400;
    const float Push = 24;

    IDisposable? _leaving;
    Notification? _notification;

    public required Node Card { get; init; }
    public required Label Title { get; init; }
    public required Label Text { get; init; }

    protected override void OnCreated()
    {
        var area = Card.Add(new PointerArea { DragAxis = DragAxis.Vertical });
        area.Clicked += _ => App.Device.Notifications.Press(_notification!);
        area.Dragged += e => Card.AnchoredPosition = new(0, Math.Max(0, Card.AnchoredPosition.Y + e.Delta.Y));
        area.DragEnded += _ =>
        {
            if (Card.AnchoredPosition.Y > Push) Dismiss();
            else Card.MoveYTo(0, Pace.Quick).Unscaled();
        };
        Node.Own(App.Device.Notifications.InWindow.Subscribe(Show));
    }

    protected override void OnDestroyed()
    {
        _leaving?.Dispose();
        base.OnDestroyed();
    }

    void Show(Notification? notification)
    {
        _leaving?.Dispose();
        App.Tweens.Kill(Card);
        _notification = notification ?? _notification;
        Card.Active = notification is not null;
        if (notification is null) return;

        Title.SetPlain(notification.Title);
        Text.SetPlain(notification.Text);
        Text.Node.Active = notification.Text != "";
        Card.MoveYTo(0, Pace.Slow).From(Away).Ease(Ease.OutBack).Unscaled();
        _leaving = App.Clock.Unscaled.After(ReadingTime, Dismiss);
    }

    void Dismiss()
    {
        _leaving?.Dispose();
        var id = _notification!.Id;
        Card.MoveYTo(Away, Pace.Normal).Ease(Ease.InQuad).Unscaled().OnComplete(() => App.Device.Notifications.Cancel(id));
    }
}
