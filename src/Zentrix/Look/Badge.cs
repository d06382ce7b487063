namespace Velkor.Zentrix.Look;

/// <summary>The number of new or waiting items; hidden if there are none.</summary>
sealed class Badge : Component
{
    readonly Label _count = Line("", Styles.Small.In(Palette.White).Centered());

    public Badge() => Stack(_count.Fill()).Size(56, 56).On(Surfaces.Coral.Rounded.Flat).Hidden().Named("Badge").Add(this);

    public int Count
    {
        set => (Node.Active, _count.Text) = (value > 0, $"{value}");
    }
}
