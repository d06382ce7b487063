/*
 * Pairs a colour with a type; default(Block) equals Empty, as both enums start there, and the
 * order of BlockType decides IsFree and IsSpecial.
 */
namespace Velkor.Zentrix.Games.Match3.Rules;

public readonly record struct Block(BlockColor Color, BlockType Type = BlockType.Simple)
{
    public static readonly Block Empty = new(BlockColor.Empty, BlockType.Empty);
    public static readonly Block Locked = new(BlockColor.Locked, BlockType.Locked);

    public bool IsFree => Type >= BlockType.Simple;

    public bool IsSpecial => Type > BlockType.Simple;
}
