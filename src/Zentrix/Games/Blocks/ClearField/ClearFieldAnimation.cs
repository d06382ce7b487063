using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.ClearField;

/// <summary>Fills the field row by row from the bottom, then empties it from the top; with no time for that, it is emptied at once.</summary>
public sealed class ClearFieldAnimation : BaseDisposable
{
    const string NO_SPACE_MESSAGE_TERM = "Blocks/Message.NoSpace";
    const string CLEAR_FIELD_MESSAGE_TERM = "Blocks/Message.ClearField";

    readonly BlocksCtx _ctx;
    readonly List<BlockConfig> _colors;

    public ClearFieldAnimation(BlocksCtx ctx, float duration)
    {
        _ctx = ctx;
        _colors = [.. ctx.Config.BlockConfigs.Where(block => block.Type == BlockType.Simple)];
        var (half, row) = (duration / 2, duration / 2 / Field.Side);
        if (duration > 0)
        {
            ShowMessage(NO_SPACE_MESSAGE_TERM, half);
            for (var y = 0; y < Field.Side; y++) At(row * y, FillRow, y);
        }

        At(half, _ => ShowMessage(CLEAR_FIELD_MESSAGE_TERM, half), 0);
        for (var y = 0; y < Field.Side; y++) At(half + row * y, EmptyRow, Field.Side - 1 - y);
        At(duration, _ => ctx.OnClearFieldDoneTrigger.Notify(), 0);
    }

    FieldView View => _ctx.Scene.FieldView;

    void At(float seconds, Action<int> action, int y)
    {
        if (seconds == 0) action(y);
        else AddUnsafe(App.Clock.Game.After(seconds, () => action(y)));
    }

    void FillRow(int y)
    {
        foreach (var cell in Field.GetHorizontalLinePositions(y))
        {
            var color = _colors[Random.Shared.Next(_colors.Count)];
            _ctx.Field[cell].Become(color.GetData());
            View[cell].Appear(color.Sprite);
        }
    }

    void EmptyRow(int y)
    {
        foreach (var cell in Field.GetHorizontalLinePositions(y))
        {
            _ctx.Field.Clear(cell);
            View.Burst(cell);
        }
    }

    // A message takes as long as its half of the animation, with its coming and going.
    void ShowMessage(string term, float seconds) =>
        _ctx.Messages.ShowOnField(Translate(term), Math.Max(0.2f, seconds - 0.4f));
}
