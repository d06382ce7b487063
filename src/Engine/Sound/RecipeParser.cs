using System.Globalization;

namespace Velkor.Engine.Sound;

/// <summary>
/// Parses the description of a sound. Each line has a keyword and its values:
/// <code>
/// # A line like this is a comment.
/// peak 0.4           the loudest sample
/// tempo 90           beats per minute; without it, lengths are in seconds
/// room 0.3 1.5       reverb: its volume, and the seconds in which it fades
/// echo 0.2 0.4       seconds between echoes, and the volume of each relative to the last
/// takes 0 0.5 -0.4   variants that play in turn, each shifted by this many semitones
/// loop               plays in a loop; shorter instruments repeat until the longest ends
///
/// sine               begins an instrument: sine, triangle, saw or noise
///   decay 0.5        the other keywords set the properties of Instrument
///   low 2000>500     a low-pass filter with its cutoff in hertz; also: high, band
///   notes C4 E4+G4:0.5 -:1 C5>C4:2*0.3
/// </code>
/// A note is a pitch, a chord, a glide, a rest (-) or a burst of noise (x). ":2" sets the length of this and
/// the following notes, and "*0.3" the volume of this one.
/// </summary>
static class RecipeParser
{
    /// <param name="tempo">A factor: at 2, notes are half as long, but keep their pitch.</param>
    public static Recipe Parse(string text, float tempo = 1)
    {
        var recipe = new Recipe();
        var instrument = new Instrument(Wave.Sine);
        var beat = 1 / tempo;
        var length = 1f;
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            switch (line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                case ["#", ..]: break;

                case ["peak", var value]: recipe.Peak = Number(value); break;
                case ["tempo", var beats]: beat = 60 / Number(beats) / tempo; break;
                case ["takes", .. var shifts]: recipe.Takes = [.. shifts.Select(shift => MathF.Pow(2, Number(shift) / 12))]; break;
                case ["loop"]: recipe.Loops = true; break;
                case ["room", var volume, var time]: (recipe.RoomVolume, recipe.RoomTime) = (Number(volume), Number(time)); break;
                case ["echo", var time, var volume]: (recipe.EchoTime, recipe.EchoVolume) = (Number(time), Number(volume)); break;

                case ["sine" or "triangle" or "saw" or "noise"]:
                    recipe.Instruments.Add(instrument = new Instrument(Enum.Parse<Wave>(line, ignoreCase: true)));
                    length = 1;
                    break;
                case ["volume", var value]: instrument.Volume = Number(value); break;
                case ["pan", var value]: instrument.Pan = Number(value); break;
                case ["attack", var time]: instrument.Attack = Number(time); break;
                case ["decay", var time]: instrument.Decay = Number(time); break;
                case ["release", var time]: instrument.Release = Number(time); break;
                case ["ring", var ratio, var depth]: (instrument.RingRatio, instrument.RingDepth) = (Number(ratio), Number(depth)); break;
                case ["wide", var cents]: instrument.Wide = Number(cents); break;
                case ["vibrato", var rate, var depth]: (instrument.VibratoRate, instrument.VibratoDepth) = (Number(rate), Number(depth)); break;
                case ["low" or "high" or "band", var cutoff]:
                    (instrument.Pass, instrument.Cutoff) = (Enum.Parse<Pass>(line.Split(' ')[0], ignoreCase: true), Sweep.Parse(cutoff));
                    break;
                case ["notes", .. var notes]:
                    foreach (var note in notes) length = Add(note, instrument, length, beat);
                    break;

                default: throw new FormatException($"Not understood in a sound: {line}");
            }
        }
        if (recipe.Loops) FillLoop(recipe.Instruments);
        return recipe;
    }

    // Repeats the instruments that are shorter than the loop, until the longest one ends.
    static void FillLoop(List<Instrument> instruments)
    {
        var end = instruments.Max(instrument => instrument.End);
        foreach (var instrument in instruments)
        {
            var pattern = instrument.Notes.ToArray();
            for (var start = instrument.End; start < end - 0.001f; start += instrument.End)
                instrument.Notes.AddRange(pattern.Select(note => note with { Start = note.Start + start }));
        }
    }

    static float Add(string text, Instrument instrument, float length, float beat)
    {
        var volume = 1f;
        if (text.IndexOf('*') is > 0 and var star) (text, volume) = (text[..star], Number(text[(star + 1)..]));
        if (text.IndexOf(':') is > 0 and var colon) (text, length) = (text[..colon], Number(text[(colon + 1)..]));
        if (text != "-")
            foreach (var pitch in text.Split('+'))
                instrument.Notes.Add(new(pitch == "x" ? default : Sweep.Parse(pitch), instrument.End, length * beat, volume));
        instrument.End += length * beat;
        return length;
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
