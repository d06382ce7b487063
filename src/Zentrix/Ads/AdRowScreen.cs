using Velkor.Engine.Layout;
using Velkor.Framework.Localization;

namespace Velkor.Zentrix.Ads;

/// <summary>Counts the advertisements of a row between them.</summary>
sealed class AdRowScreen : AppScreen
{
    readonly ObservableValue<uint> _number = new(1);
    readonly Button _leave = IconButton("close").Over(Anchor.TopRight, -Room.Side, -Room.Side).Hidden();

    public AdRowScreen(uint count)
    {
        var text = Words("", Styles.Heading.Centered());
        // A single one isn't counted.
        text.Node.Active = count > 1;
        BackButton = _leave;
        _leave.Clicked += () => IsLeft = true;
        Column(Spinner(), text, _leave).Gap(Room.Large).Along(Align.Center).Across(Align.Center).On(Palette.Dim).Covers().Fill().Named("RowOfAds").Add(this);
        Node.Own(text.FromReactiveLocalizedText("Loading.Ads", _number, (term, number) => string.Format(term, number, count)));
    }

    /// <summary>The player has had enough of waiting.</summary>
    public bool IsLeft { get; private set; }

    /// <summary>Begins to wait for one of them.</summary>
    public void Await(uint number)
    {
        _number.Value = number;
        IsLeft = false;
        AllowToLeave(false);
    }

    public void AllowToLeave(bool isAllowed) => _leave.Node.Active = isAllowed;
}
