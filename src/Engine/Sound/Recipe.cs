namespace Velkor.Engine.Sound;

/// <summary>A parsed sound description: instruments with their notes, echo and reverb. <see cref="RecipeParser"/> has the format.</summary>
sealed class Recipe
{
    public List<Instrument> Instruments { get; } = [];

    /// <summary>The peak level of the finished sound; 1 is the maximum.</summary>
    public float Peak { get; set; } = 0.5f;

    /// <summary>Pitch factors of the variants that play in turn, so that a frequent sound doesn't become tiring.</summary>
    public float[] Takes { get; set; } = [1];

    /// <summary>Plays in a loop. Notes that are still audible at its end continue at its start.</summary>
    public bool Loops { get; set; }

    public float EchoTime { get; set; }
    public float EchoVolume { get; set; }

    public float RoomVolume { get; set; }
    public float RoomTime { get; set; }

    /// <summary>The length in seconds; for a loop, the time until it starts again.</summary>
    public float Length => Loops ? Instruments.Max(instrument => instrument.End) : End + Tail;

    /// <summary>Seconds until the last note has faded.</summary>
    public float End => Instruments.Max(instrument => instrument.Notes.Max(note => note.Start + instrument.Life(note)));

    /// <summary>Seconds in which reverb and echo fade after the last note.</summary>
    public float Tail => Math.Max(RoomVolume > 0 ? RoomTime : 0, EchoVolume > 0 ? EchoTime * MathF.Log(0.001f, EchoVolume) : 0);
}
