using System.Numerics;

namespace Velkor.Engine.Sound;

/// <summary>Renders single notes.</summary>
static class Tone
{
    // Samples per block. Pitch, filter and loudness are calculated once per block; the loudness is interpolated in between.
    public const int Block = 64;

    public static void Add(Note note, Instrument instrument, float tune, Span<float> left, Span<float> right)
    {
        if (instrument.Wide == 0)
        {
            Add(note, instrument, tune, instrument.Pan, left, right);
            return;
        }
        var detune = MathF.Pow(2, instrument.Wide / 1200);
        Add(note, instrument, tune * detune, instrument.Pan - 0.7f, left, right);
        Add(note, instrument, tune / detune, instrument.Pan + 0.7f, left, right);
    }

    static void Add(Note note, Instrument instrument, float tune, float pan, Span<float> left, Span<float> right)
    {
        Span<float> block = stackalloc float[Block];
        var start = (int)(note.Start * Synth.Rate);
        var life = instrument.Life(note);
        var oscillator = new Oscillator(instrument, seed: start + (pan < instrument.Pan ? 1 : 2));
        var filter = new Filter(instrument.Pass);
        var leftVolume = MathF.Sqrt(Math.Clamp(1 - pan, 0, 2) / 2) * instrument.Volume * note.Volume;
        var rightVolume = MathF.Sqrt(Math.Clamp(1 + pan, 0, 2) / 2) * instrument.Volume * note.Volume;
        var loudness = 0f;
        for (var at = 0; at < life * Synth.Rate; at += Block)
        {
            var time = at / (float)Synth.Rate;
            var step = (Loudness(note, instrument, time + Block / (float)Synth.Rate) - loudness) / Block;
            oscillator.Run(block, Pitch(note, instrument, time) * tune, loudness, step);
            filter.Run(block, instrument.Cutoff.At(time / life) * tune);

            Mix(block, loudness, step, leftVolume, left.Slice(start + at, Block));
            Mix(block, loudness, step, rightVolume, right.Slice(start + at, Block));
            loudness += step * Block;
        }
    }

    static void Mix(ReadOnlySpan<float> block, float loudness, float step, float volume, Span<float> channel)
    {
        for (var i = 0; i < Block; i += Vector<float>.Count)
        {
            var loud = new Vector<float>(loudness + step * i) + step * Vector<float>.Indices;
            (new Vector<float>(channel[i..]) + new Vector<float>(block[i..]) * loud * volume).CopyTo(channel[i..]);
        }
    }

    static float Pitch(Note note, Instrument instrument, float time)
    {
        var pitch = note.Pitch.At(Math.Min(1, time / note.Length));
        if (instrument.VibratoDepth == 0) return pitch;
        return pitch * (1 + instrument.VibratoDepth * MathF.Sin(MathF.Tau * instrument.VibratoRate * time));
    }

    // The envelope: a smooth attack, and then either an exponential decay or a release after the end of the note.
    static float Loudness(Note note, Instrument instrument, float time)
    {
        var rise = Math.Min(1, time / instrument.Attack);
        return rise * rise * (3 - 2 * rise) * (instrument.Decay > 0 ? Plucked(time / instrument.Decay) : Sustained((time - note.Length) / instrument.Release));

        static float Plucked(float part) => part < 1 ? MathF.Exp(-5 * part) * (1 - part) : 0;
        static float Sustained(float part) => part < 0 ? 1 : part < 1 ? (1 - part) * (1 - part) : 0;
    }
}
