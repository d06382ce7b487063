using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Zentrix.Tests.Games.Blocks;

/// <summary>A bot that plays Blocks through the screen, with one finger.</summary>
sealed class BlocksBot(Headless game, BlocksScene scene)
{
    public IEnumerable<FigureView> Figures => scene.Slots.Figures.Where(figure => figure.Node.Active);

    public IEnumerable<BonusView> Bonuses => scene.Slots.Bonuses.Where(bonus => bonus.Node.Active);

    public int CountFilledCells() => ReadField().BlocksData.Cast<BlockData>().Count(block => block.Type != BlockType.Empty);

    /// <summary>A copy of the field, to simulate moves on.</summary>
    public Field ReadField()
    {
        var field = new Field();
        field.Init(BlocksContent.Config.BlockConfigs);
        foreach (var view in scene.FieldView.BlockViews) field[view.BlockData.Cell].CopyFrom(view.BlockData);
        return field;
    }

    /// <summary>Drags a figure or a bonus to the cell, and holds it there.</summary>
    public void Hold(SlotView view, Cell cell, int frames = 12)
    {
        foreach (var _ in Drag(view, cell, frames)) Frame();
    }

    /// <summary>Like <see cref="Hold"/>, but the caller advances the frames, one after each step.</summary>
    public IEnumerable<Vector2> Drag(SlotView view, Cell cell, int frames = 12)
    {
        var from = view.Node.WorldPosition;
        var size = view is FigureView figure ? new Vector2(figure.Data.Width, figure.Data.Height) : Vector2.One;
        var to = new Vector2(cell.X, cell.Y) + size / 2 - new Vector2(0, BlocksContent.Config.FigureYPositionOffset);
        App.Pointer.Press(scene.Camera.WorldToScreen(from));
        yield return from;
        for (var i = 1; i <= frames; i++)
        {
            var progress = (float)i / frames;
            var position = Vector2.Lerp(from, to, progress * progress * (3 - 2 * progress));
            App.Pointer.Move(scene.Camera.WorldToScreen(position));
            yield return position;
        }
    }

    /// <summary>Quits through the pause screen.</summary>
    public void Leave()
    {
        App.Keyboard.Press(Key.Escape);
        Run(0.5);
        App.Keyboard.Release(Key.Escape);
        game.Tap("End game");
        Run(0.5);
        game.Tap("End game");
    }

    public void LetGo()
    {
        App.Pointer.Release(App.Pointer.Position);
        Frame();
    }

    public void Drop(SlotView view, Cell cell, int frames = 12)
    {
        Hold(view, cell, frames);
        LetGo();
    }

    /// <summary>Uses a bonus where it hits the most blocks, or places the best figure. Returns false if no move is possible.</summary>
    public bool Play(int frames = 12)
    {
        if (Choose() is not var (view, cell)) return false;
        Drop(view, cell, frames);
        return true;
    }

    public (SlotView View, Cell Cell)? Choose()
    {
        var field = ReadField();
        if (Bonuses.FirstOrDefault() is { } bonus)
            return (bonus, field.BlocksData.Cast<BlockData>().MaxBy(block =>
                BonusStrike.CellsOf(bonus.Data.Type, block.Cell).Count(cell => field[cell].Type != BlockType.Empty))!.Cell);

        var figures = Figures.Select(view => view.Data);
        if (!figures.Any(field.CanPlaceFigure)) return null;
        var (figure, anchor) = Strategy.Best(field, figures);
        return (Figures.First(view => view.Data == figure), anchor);
    }

    public void Run(double seconds)
    {
        for (var frames = (int)(seconds * 60); frames > 0; frames--) Frame();
    }

    public void Frame() => game.Frame();
}
