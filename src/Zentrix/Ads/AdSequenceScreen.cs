using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Ads;

/// <summary>Shown while each ad of a sequence loads, with its number.</summary>
sealed class AdSequenceScreen : AppScreen
{
    readonly uint _count;
    readonly Label _text = Paragraph("", Styles.Heading.Centered());
    readonly Button _cancel = IconButton("close").Over(Anchor.TopRight, -Spacing.Side, -Spacing.Side).Hidden();

    public AdSequenceScreen(uint count)
    {
        _count = count;
        // A single ad needs no number.
        _text.Node.Active = count > 1;
        BackButton = _cancel;
        _cancel.Clicked += () => IsCanceled = true;
        Column(Spinner(), _text, _cancel).Gap(Spacing.Large).Along(Align.Center).Across(Align.Center).On(Palette.Dim).Covers().Fill().Named("AdSequence").Add(this);
    }

    /// <summary>True when the player has canceled.</summary>
    public bool IsCanceled { get; private set; }

    /// <summary>Shows that the ad with this number is loading.</summary>
    public void ShowLoading(uint number)
    {
        _text.SetTerm("Loading.Ads", number, _count);
        IsCanceled = false;
        AllowCancel(false);
    }

    public void AllowCancel(bool isAllowed) => _cancel.Node.Active = isAllowed;
}
