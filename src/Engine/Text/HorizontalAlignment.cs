/*
 * Numbers the alignments 0 to 2, which PlacedText multiplies into offsets.
 */
namespace Velkor.Engine.Text;

public enum HorizontalAlignment
{
    Left,
    Center,
    Right,
}
