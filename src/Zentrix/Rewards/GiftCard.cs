using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Rewards;

/// <summary>A present: it shines and has a button when it can be had, and counts down until then.</summary>
sealed class GiftCard : Component
{
    const float PictureSize = 250;

    readonly SunRays _rays = new Node("Rays").Add(SunRays.Golden(0)).Size(430, 430).At(Anchor.Center);
    readonly Node _picture;
    readonly Countdown _countdown = new(Styles.Button.In(Palette.Soft).Centered());
    readonly Node _wait;
    readonly Button _button;

    /// <param name="picture">One of the items.</param>
    /// <param name="term">Its title and message are shown.</param>
    public GiftCard(string picture, string term, Node content, Button button)
    {
        _button = button;
        _picture = Item(picture, PictureSize).At(Anchor.Center);
        _wait = Row(Icon("clock", 48, Palette.Soft), _countdown).Gap(Spacing.Small).Along(Align.Center).Height(Spacing.Button)
            .On(Surfaces.Well with { Radius = Round.Button }).Named("Wait");
        Row(
            Stack(_rays, _picture).Size(PictureSize + Spacing.Small, PictureSize).AlignSelf(Align.Center),
            Column(Fit(Term($"{term}.Title", Styles.Heading)), Term($"{term}.Message", Styles.Small), content, Spacer(), _wait, button).Gap(Spacing.Small).Grow())
            .Gap(Spacing.Medium).Pad(new(Spacing.Medium, Spacing.Medium, Spacing.Large, Spacing.Large)).Across(Align.Stretch).On(Surfaces.Card).Masked(Round.Card).Named(term).Add(this);
        _countdown.Changed += Show;
        Show();
    }

    public event Action? Changed;

    /// <summary>It can be had, and the player hasn't seen that yet.</summary>
    public bool IsNew { get; private set; }

    public Node Picture => _picture;

    /// <summary>Nothing moves while nobody sees it.</summary>
    public bool IsInView
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>When it can be had.</summary>
    public DateTimeOffset Opens
    {
        set => _countdown.End = value;
    }

    void Show()
    {
        var isOpen = _countdown.IsOver;
        IsNew = isOpen && !IsInView && (IsNew || !_button.Node.Active);
        _rays.Node.Active = _button.Node.Active = isOpen;
        _wait.Active = !isOpen;
        _rays.DegreesPerSecond = IsInView ? -12 : 0;
        App.Tweens.Kill(_picture);
        (_picture.Scale, _picture.Rotation) = (new(isOpen ? 1 : 0.86f), 0);
        if (isOpen && IsInView) _picture.RotateTo(4, 0.7).From(-4).Ease(Ease.InOutSine).BackAndForth().Unscaled();
        Changed?.Invoke();
    }
}
