namespace Velkor.Engine.Sound;

/// <summary>How a sound is made: instruments with their notes, and what the room adds to them. <see cref="RecipeReader"/> reads it from text.</summary>
sealed class Recipe
{
    public List<Instrument> Instruments { get; } = [];

    /// <summary>The loudest sample of the finished sound, 1 being all that fits.</summary>
    public float Peak { get; set; } = 0.5f;

    /// <summary>Pitch factors of the variants that are played in turn, so that a frequent sound doesn't become tiring.</summary>
    public float[] Takes { get; set; } = [1];

    /// <summary>Plays in a loop: notes that still ring at the end are heard at the start.</summary>
    public bool Loop { get; set; }

    public float EchoTime { get; set; }
    public float EchoVolume { get; set; }

    public float RoomVolume { get; set; }
    public float RoomTime { get; set; }

    /// <summary>Seconds from the start to the end, or to where a loop begins again.</summary>
    public float Length => Loop ? Instruments.Max(instrument => instrument.End) : End + Tail;

    /// <summary>Seconds until the last note has rung out.</summary>
    public float End => Instruments.Max(instrument => instrument.Notes.Max(note => note.Start + instrument.Life(note)));

    /// <summary>Seconds for which reverb and echo ring on after the last note.</summary>
    public float Tail => Math.Max(RoomVolume > 0 ? RoomTime : 0, EchoVolume > 0 ? EchoTime * MathF.Log(0.001f, EchoVolume) : 0);
}
