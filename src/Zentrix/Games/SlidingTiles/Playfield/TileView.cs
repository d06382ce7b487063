/*
 * Draws one numbered tile and animates it. The number selects the surface by its power of two, and
 * the text size by its count of digits. The board view creates a tile, positions it and then calls
 * for the animations; the tile knows nothing of its cell.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Text;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.SlidingTiles.Rules;

namespace Velkor.Zentrix.Games.SlidingTiles.Playfield;

sealed class TileView : Component
{
    public const float Size = 226;

    // The surfaces for the numbers 2, 4, 8 and so on.
    static readonly PanelStyle[] NumberSurfaces =
    [
        .. ((string[])
        [
            "#8F88CC", "#6D5DE8", "#3A8DF2", "#16B3A4", "#35B558", "#9CBF1B", "#EFAE14", "#FB8A32",
            "#FF5A5F", "#E0408F", "#A945DB", "#6C2FD2", "#1F6BE0", "#0E8F8A", "#C9304A", "#3A3A4A",
        ]).Select(color => SurfaceOf(Color.Parse(color))),
    ];

    static readonly TextStyle Digits = Styles.Display.Centered() with { ShadowColor = Palette.Deep.WithAlpha(0.35f), ShadowOffset = new(0, 0.05f) };

    // Indexed by the number of digits.
    static readonly float[] DigitSizes = [0, 124, 116, 96, 76, 62];

    readonly Panel _panel = new() { Style = NumberSurfaces[0] };
    readonly Label _text = Label("", Digits);

    public TileView(int number)
    {
        Stack(_text.Fill(new(0, 0, 0, 14))).Size(Size, Size).Named("Tile").With(_panel).Add(this);
        Show(number);
    }

    // Unscaled, since the first tiles appear during the countdown.
    public void Appear() => this.ScaleTo(1, Pace.Normal).From(0.2f).Ease(Ease.OutBack).Unscaled();

    /// <summary>
    /// Linear and as long as one simulation step, so that a tile crossing several cells moves at an
    /// even speed instead of halting at each one.
    /// </summary>
    public void Slide(Cell cell) => this.MoveTo(BoardView.CenterOf(cell), Board.SecondsPerCell).Ease(Ease.Linear);

    public void Merge(int number)
    {
        // The number changes at once, while the other tile is still sliding in.
        Show(number);
        this.ScaleTo(1, Pace.Normal).From(1.22f).Ease(Ease.OutBack);
    }

    static PanelStyle SurfaceOf(Color color) => Surfaces.ButtonStyle(color.Lighter(0.3f), color, color.Darker(0.32f));

    void Show(int number)
    {
        // The number must be a power of two from 2 to 65536, or the index is out of range. For
        // example, 2 gives 0, 2048 gives 10 and 65536 gives 15, the last surface.
        _panel.Style = NumberSurfaces[int.Log2(number) - 1];
        _text.Text = $"{number}";
        _text.Style = Digits with { Size = DigitSizes[_text.Text.Length] };
    }
}
