namespace Velkor.Zentrix.Look;

/// <summary>Counts what is new or waits; it is there only while there is something.</summary>
sealed class Badge : Component
{
    readonly Label _count = Line("", Styles.Small.In(Palette.White).Centered());

    public Badge() => Stack(_count.Fill()).Size(56, 56).On(Surfaces.Coral.Rounded.Flat).Hidden().Named("Badge").Add(this);

    public int Count
    {
        set => (Node.Active, _count.Text) = (value > 0, $"{value}");
    }
}
