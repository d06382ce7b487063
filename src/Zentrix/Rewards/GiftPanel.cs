using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Rewards;

/// <summary>The card of a gift. It glows and has a button while the gift can be claimed, and shows a countdown until then.</summary>
sealed class GiftPanel : Component
{
    const float PictureSize = 250;

    readonly SunRays _rays = new Node("Rays").Add(SunRays.Golden(0)).Size(430, 430).At(Anchor.Center);
    readonly Node _picture;
    readonly Countdown _countdown = new(Styles.Button.In(Palette.Soft).Centered());
    readonly Node _wait;
    readonly Button _button;

    /// <param name="picture">Name of the item picture.</param>
    /// <param name="term">Prefix of the terms for title and message.</param>
    public GiftPanel(string picture, string term, Node content, Button button)
    {
        _button = button;
        _picture = Item(picture, PictureSize).At(Anchor.Center);
        _wait = Row(Icon("clock", 48, Palette.Soft), _countdown).Gap(Spacing.Small).Along(Align.Center).Height(Spacing.Button)
            .On(Surfaces.Well with { Radius = CornerRadius.Button }).Named("Wait");
        Row(
            Stack(_rays, _picture).Size(PictureSize + Spacing.Small, PictureSize).AlignSelf(Align.Center),
            Column(Fit(Term($"{term}.Title", Styles.Heading)), Term($"{term}.Message", Styles.Small), content, Spacer(), _wait, button).Gap(Spacing.Small).Grow())
            .Gap(Spacing.Medium).Pad(new(Spacing.Medium, Spacing.Medium, Spacing.Large, Spacing.Large)).Across(Align.Stretch).On(Surfaces.Card).Masked(CornerRadius.Card).Named(term).Add(this);
        _countdown.Changed += Show;
        Show();
    }

    public event Action? Changed;

    /// <summary>True when the gift can be claimed and the player hasn't seen that yet.</summary>
    public bool IsNew { get; private set; }

    public Node Picture => _picture;

    /// <summary>Whether the player can see the card. Otherwise, nothing is animated.</summary>
    public bool IsInView
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>When the gift can be claimed.</summary>
    public DateTimeOffset AvailableAt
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
