namespace Velkor.Zentrix.Tournaments.PlayAgain;

/// <summary>A button that starts a game and shows the price of the entry.</summary>
sealed class EntryButton : Component
{
    readonly Label _price = Line("", Styles.Strong);
    readonly Image _adIcon = Icon("ad", 52);
    readonly Button _button;

    public EntryButton(string term)
    {
        _button = MainButton(term, "play", Row(_price, _adIcon).Pad((Spacing.Medium, Spacing.Tiny)).On(Surfaces.PriceTag));
        _button.Node.Add(this);
    }

    public event Action? Clicked
    {
        add => _button.Clicked += value;
        remove => _button.Clicked -= value;
    }

    public void Show(TournamentEntry entry)
    {
        _adIcon.Node.Active = entry.RequiresAd();
        _price.Node.Active = !_adIcon.Node.Active;
        _price.Text = entry.IsFree ? Translate("Tournament.FreeEntry") : entry.PriceText;
    }
}
