namespace Velkor.Engine.Text;

/// <summary>Whether a line may end after a character.</summary>
enum LineBreak : byte
{
    Never,
    Allowed,
    WithHyphen,
    Always,
}
