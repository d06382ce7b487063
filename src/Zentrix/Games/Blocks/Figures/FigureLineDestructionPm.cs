/*
 * Runs when a figure has been placed. LineScore takes the full lines off the field first; the
 * burst, the sounds and the praise then follow from its result. Points aren't paid here:
 * ClearReward grows the combo and pays after a delay, while a placement without points skips the
 * combo.
 */
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>Clears the lines that a figure completed, and sees to the points, the praise and the bang.</summary>
public sealed class FigureLineDestructionPm : BaseDisposable
{
    /// <summary>By the number of lines; more than the last are praised like it.</summary>
    static readonly string?[] PraiseTerms =
    [
        null, null, "Blocks/Message.Good", "Blocks/Message.Great", "Blocks/Message.Great", "Blocks/Message.Excellent",
    ];

    readonly BlocksCtx _ctx;
    readonly ClearReward _reward;

    public FigureLineDestructionPm(BlocksCtx ctx, ClearReward reward)
    {
        (_ctx, _reward) = (ctx, reward);
        AddUnsafe(ctx.OnPlaceFigureSuccess.Subscribe((figure, success) =>
        {
            // FigurePlacePm turns figures away only after game over, so the stricter check for
            // Action is needed here.
            if (success && ctx.GameState.Value == GameState.Action) TryDestroyLines(figure);
        }));
    }

    void TryDestroyLines(FigureView figure)
    {
        var lines = LineScore.Clear(_ctx.Field, _ctx.Config);
        App.Sounds.PlayOnce(Clips.BlockDrop);
        _ctx.Scene.FieldView.Burst(lines.Blocks, figure.CurrentPosition, _ctx.Config.FindBlock(figure.FigureData.MainBlockId).Sprite);
        if (lines.Points == 0)
        {
            _ctx.OnSkipCombo.Notify();
            return;
        }

        for (var i = 0; i < lines.Count; i++) _ctx.Haptics.Play(HapticTypes.LIGHT_IMPACT);
        _reward.Add(lines.Points, PraiseFor(lines.Count), figure.CurrentPosition);
        // ComboSeries doesn't count this clear yet, as the reward raises the combo half a second
        // later. A series of 0 thus plays clip 0.
        App.Sounds.PlayOnce(Clips.LineClear[(int)Math.Min(_ctx.ComboSeries.Value, Clips.LineClear.Count - 1)]);
        // Two lines play clip 0, three play clip 1, and counts beyond the list repeat the last
        // clip.
        if (lines.Count > 1) App.Sounds.PlayOnce(Clips.ManyLines[Math.Min(lines.Count - 1, Clips.ManyLines.Count) - 1]);
    }

    static string PraiseFor(int lines)
    {
        // Two lines take entry 2, "Good", and seven take the last, "Excellent". A single line has
        // no term and gets an empty text.
        var term = PraiseTerms[Math.Min(lines, PraiseTerms.Length - 1)];
        return term is null ? "" : Translate(term);
    }
}
