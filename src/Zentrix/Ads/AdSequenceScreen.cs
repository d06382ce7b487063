using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Ads;

/// <summary>Shown while each ad of a sequence loads, with its number.</summary>
sealed class AdSequenceScreen : AppScreen
{
    readonly uint _count;
    readonly Label _text = Paragraph("", Styles.Heading.Centered());
    readonly Button _leave = IconButton("close").Over(Anchor.TopRight, -Spacing.Side, -Spacing.Side).Hidden();

    public AdSequenceScreen(uint count)
    {
        _count = count;
        // A single ad needs no number.
        _text.Node.Active = count > 1;
        BackButton = _leave;
        _leave.Clicked += () => IsCanceled = true;
        Column(Spinner(), _text, _leave).Gap(Spacing.Large).Along(Align.Center).Across(Align.Center).On(Palette.Dim).Covers().Fill().Named("AdSequence").Add(this);
    }

    /// <summary>True when the player has canceled.</summary>
    public bool IsCanceled { get; private set; }

    /// <summary>Starts waiting for the ad with this number.</summary>
    public void Await(uint number)
    {
        _text.SetTerm("Loading.Ads", number, _count);
        IsCanceled = false;
        AllowToLeave(false);
    }

    public void AllowToLeave(bool isAllowed) => _leave.Node.Active = isAllowed;
}
