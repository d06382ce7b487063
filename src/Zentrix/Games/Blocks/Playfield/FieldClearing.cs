using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Blocks.Playfield;

/// <summary>
/// Clears the field when nothing fits: fills it row by row from the bottom, then empties it from the top. With a duration of 0 it is
/// emptied at once.
/// </summary>
sealed class FieldClearing : BaseDisposable
{
    readonly BlocksGame _game;
    readonly List<BlockConfig> _colors;

    public FieldClearing(BlocksGame game, float duration, Action done)
    {
        _game = game;
        _colors = [.. game.Config.BlockConfigs.Where(block => block.Type == BlockType.Simple)];
        var (half, row) = (duration / 2, duration / 2 / Field.Side);
        if (duration > 0)
        {
            ShowMessage("Blocks/Message.NoSpace", half);
            for (var y = 0; y < Field.Side; y++) At(row * y, FillRow, y);
        }

        At(half, _ => ShowMessage("Blocks/Message.ClearField", half), 0);
        for (var y = 0; y < Field.Side; y++) At(half + row * y, EmptyRow, Field.Side - 1 - y);
        At(duration, _ => done(), 0);
    }

    FieldView View => _game.Scene.FieldView;

    void At(float seconds, Action<int> action, int y)
    {
        if (seconds == 0) action(y);
        else Own(App.Clock.Game.After(seconds, () => action(y)));
    }

    void FillRow(int y)
    {
        foreach (var cell in Field.GetRowCells(y))
        {
            var color = _colors.GetRandom();
            _game.Field[cell].CopyFrom(color.GetData());
            View[cell].Appear(color.Sprite);
        }
    }

    void EmptyRow(int y)
    {
        foreach (var cell in Field.GetRowCells(y))
        {
            _game.Field.Clear(cell);
            View.Burst(cell);
        }
    }

    // A message lasts for half of the animation, including its fade-in and fade-out.
    void ShowMessage(string term, float seconds) => _game.Scene.Messages.ShowOnField(Translate(term), Math.Max(0.2f, seconds - 0.4f));
}
