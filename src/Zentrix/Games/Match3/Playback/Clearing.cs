using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3.Playback;

/// <summary>Takes blocks off the field, each at its time, and counts them.</summary>
sealed class Clearing(Match3Game game)
{
    const float MergeSeconds = 0.24f;

    /// <summary>The last ones are nearly gone when the others begin to fall.</summary>
    const float Rest = 0.16f;

    FieldView Field => game.Scene.Field;

    /// <param name="clears">How many came before it in this move.</param>
    public async Task PlayAsync(ClearStep step, int clears)
    {
        var end = 0f;
        foreach (var blast in step.Blasts)
        {
            game.Scene.After(BlastTimes.StartOf(blast), () => Begin(blast, clears));
            foreach (var placed in blast.Blocks)
            {
                var time = BlastTimes.TimeOf(blast, placed.Cell);
                game.Scene.After(time, () => Clear(blast, placed));
                end = Math.Max(end, time + (blast.Created is null ? Rest : MergeSeconds + Rest));
            }

            if (blast.Created is { } special) game.Scene.After(MergeSeconds, () => Create(special, step.MovesLeft));
        }

        await game.Keep(App.Clock.Game.Delay(end));
    }

    void Begin(Blast blast, int clears)
    {
        if (blast.Cause != BlastCause.Match) return;
        App.Sounds.PlayOnce(Clips.Match[Math.Min(clears, Clips.Match.Count - 1)]);
        game.Haptics.Play(HapticTypes.SUCCESS);
    }

    void Clear(Blast blast, PlacedBlock placed)
    {
        game.Count(placed);
        if (Field.Take(placed.Cell) is not { } view) return;
        if (blast.Created is { } special) view.Merge(FieldView.CenterOf(special.Cell), MergeSeconds, () => Field.Discard(view));
        else view.Pop(() => Field.Discard(view));
    }

    void Create(PlacedBlock special, int movesLeft)
    {
        App.Sounds.PlayOnce(Clips.SpecialMade);
        Field.Put(special.Block, special.Cell).Appear();
        game.Scene.Moves.Show(movesLeft);
        game.Scene.ShowExtraMove(special.Cell);
    }
}
