using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Zentrix.Tests.Games.Match3;

/// <summary>Replays a game from its steps, as the view does, and fails if a block is lost or duplicated.</summary>
sealed class Replay(BlocksField start)
{
    int _moves = Puzzle.MaxMoves;

    public BlocksField Field { get; } = start.Copy();

    public int Points { get; private set; }

    public void Play(IEnumerable<Step> steps)
    {
        foreach (var step in steps) Play(step);
    }

    void Play(Step step)
    {
        switch (step)
        {
            case SwapStep { HasMatch: true } swap:
                Field.Swap(swap.A, swap.B);
                _moves = swap.MovesLeft;
                break;
            case ClearStep clear:
                Clear(clear);
                break;
            case FallStep fall:
                Move(fall.Moves);
                break;
            case ShuffleStep shuffle:
                Assert.Equal(BlocksField.Cells.Count, shuffle.Moves.Count);
                Move(shuffle.Moves);
                break;
        }
    }

    void Clear(ClearStep clear)
    {
        foreach (var (cell, block) in clear.Blasts.SelectMany(blast => blast.Blocks))
        {
            Take(cell, block);
            Points++;
        }
        Assert.Equal(clear.MovesLeft > _moves, clear.HasExtraMove);
        _moves = clear.MovesLeft;
        foreach (var blast in clear.Blasts)
            if (blast.Created is { } special) Put(special.Cell, special.Block);
    }

    void Move(IReadOnlyList<BlockMove> moves)
    {
        foreach (var move in moves)
            if (BlocksField.Contains(move.From)) Take(move.From, move.Block);
        foreach (var move in moves) Put(move.To, move.Block);
    }

    void Take(Cell cell, Block block)
    {
        Assert.Equal(block, Field[cell]);
        Field[cell] = Block.Empty;
    }

    void Put(Cell cell, Block block)
    {
        Assert.Equal(Block.Empty, Field[cell]);
        Field[cell] = block;
    }
}
