namespace Velkor.Engine.Sound;

/// <summary>One instrument of a sound and what it plays.</summary>
sealed class Instrument(Wave wave)
{
    public Wave Wave => wave;
    public List<Note> Notes { get; } = [];

    /// <summary>The end of the notes added so far, in seconds.</summary>
    public float End { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan { get; set; }

    /// <summary>Seconds until a note reaches its full volume.</summary>
    public float Attack { get; set; } = 0.003f;

    /// <summary>Seconds in which a plucked note fades, regardless of its written length. 0 for a sustained note.</summary>
    public float Decay { get; set; }

    /// <summary>Seconds in which a sustained note fades after its end.</summary>
    public float Release { get; set; } = 0.03f;

    /// <summary>FM synthesis: a modulator at this multiple of the pitch makes the note ring like a bell or a bar.</summary>
    public float RingRatio { get; set; }
    public float RingDepth { get; set; }

    /// <summary>Stereo detune: two copies of each note, raised and lowered by this many cents, one on each side.</summary>
    public float Wide { get; set; }

    public float VibratoRate { get; set; }
    public float VibratoDepth { get; set; }

    public Pass Pass { get; set; }
    public Sweep Cutoff { get; set; }

    /// <summary>Seconds from the start of the note until it is silent.</summary>
    public float Life(Note note) => Decay > 0 ? Decay : note.Length + Release;
}
