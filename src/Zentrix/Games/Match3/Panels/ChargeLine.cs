using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Panels;

/// <summary>Shows which tiles charge a booster, and how many it has collected.</summary>
sealed class ChargeLine : Component
{
    readonly Booster _booster;
    readonly Label _collected = Line("", Styles.Small.Centered()).Size(110, 40);

    public ChargeLine(Booster booster)
    {
        _booster = booster;
        Row(Image(Match3Art.PictureOf(booster.Color)).Size(40, 40), _collected).Along(Align.Center).Add(this);
        Show(booster.Missing);
    }

    public void Show(int missing) => _collected.Text = $"{_booster.Charge - missing}/{_booster.Charge}";
}
