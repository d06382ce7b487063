namespace Velkor.Engine.Text;

/// <summary>Where a text stands between the upper and the lower edge of its box.</summary>
public enum VerticalAlignment
{
    Top,
    Middle,
    Bottom,
}
