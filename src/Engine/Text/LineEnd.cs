namespace Velkor.Engine.Text;

/// <summary>Why a line ends where it does.</summary>
enum LineEnd : byte
{
    TextEnd,
    Space,
    Paragraph,
    Hyphen,
    InsideWord,
    Ellipsis,
}
