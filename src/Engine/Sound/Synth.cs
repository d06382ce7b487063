namespace Velkor.Engine.Sound;

/// <summary>Renders recipes. The same recipe always gives the same samples.</summary>
static class Synth
{
    public const int Rate = 44100;

    /// <summary>The samples of the left and the right side in turn.</summary>
    public static short[] Render(Recipe recipe)
    {
        var left = new float[Frames(recipe.End + recipe.Tail)];
        var right = new float[left.Length];
        foreach (var layer in recipe.Layers)
            foreach (var note in layer.Notes)
                Tone.Add(note, layer, left, right);
        if (recipe.EchoVolume > 0) Echo(left, right, Frames(recipe.EchoTime), recipe.EchoVolume);
        if (recipe.RoomVolume > 0) new Room(recipe.RoomTime).Run(left, right, recipe.RoomVolume);
        Centre(left);
        Centre(right);
        return Finish(left, right, Frames(recipe.Length), recipe.Peak);
    }

    static int Frames(float seconds) => (int)MathF.Round(seconds * Rate);

    // Each echo comes from the other side.
    static void Echo(float[] left, float[] right, int delay, float volume)
    {
        for (var i = delay; i < left.Length; i++)
        {
            left[i] += volume * right[i - delay];
            right[i] += volume * left[i - delay];
        }
    }

    // Takes away what is too slow to hear and only pushes the samples off the middle.
    static void Centre(float[] side)
    {
        var middle = 0f;
        foreach (ref var sample in side.AsSpan())
        {
            middle += 0.003f * (sample - middle);
            sample -= middle;
        }
    }

    // What rings beyond the length, as it does in a loop, is folded onto the start.
    static short[] Finish(float[] left, float[] right, int length, float peak)
    {
        var mixed = new float[length * 2];
        var fade = Rate / 100;
        for (var i = 0; i < left.Length; i++)
        {
            var volume = Math.Min(1, (left.Length - i) / (float)fade);
            mixed[i % length * 2] += left[i] * volume;
            mixed[i % length * 2 + 1] += right[i] * volume;
        }
        var scale = peak * short.MaxValue / mixed.Max(MathF.Abs);
        return Array.ConvertAll(mixed, sample => (short)MathF.Round(sample * scale));
    }
}
