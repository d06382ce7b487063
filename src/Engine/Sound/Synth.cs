namespace Velkor.Engine.Sound;

/// <summary>Renders recipes to samples. The result is deterministic.</summary>
static class Synth
{
    public const int Rate = 44100;

    /// <summary>Added to decaying values, because calculating with denormal numbers is many times slower.</summary>
    public const float NearZero = 1e-20f;

    /// <param name="tune">Multiplies all pitches.</param>
    public static SampleBuffer<short> Render(Recipe recipe, float tune)
    {
        // The last note may extend to the end of its block, and rounding may move it into the next one.
        var frames = Frames(recipe.End + recipe.Tail) + 2 * Tone.Block;
        using var leftTrack = new SampleBuffer<float>(frames);
        using var rightTrack = new SampleBuffer<float>(frames);
        var left = leftTrack.Samples;
        var right = rightTrack.Samples;
        foreach (var instrument in recipe.Instruments)
            foreach (var note in instrument.Notes)
                Tone.Add(note, instrument, tune, left, right);
        if (recipe.EchoVolume > 0) Echo(left, right, Frames(recipe.EchoTime), recipe.EchoVolume);
        if (recipe.RoomVolume > 0) new Reverb(recipe.RoomTime).Run(left, right, recipe.RoomVolume);
        RemoveDcOffset(left, right);
        return Finish(left, right, Frames(recipe.Length), recipe.Peak);
    }

    static int Frames(float seconds) => (int)MathF.Round(seconds * Rate);

    // A ping-pong delay: each echo comes from the other side.
    static void Echo(Span<float> left, Span<float> right, int delay, float volume)
    {
        for (var i = delay; i < left.Length; i++)
        {
            left[i] += volume * right[i - delay];
            right[i] += volume * left[i - delay];
        }
    }

    static void RemoveDcOffset(Span<float> left, Span<float> right)
    {
        var (leftMiddle, rightMiddle) = (0f, 0f);
        for (var i = 0; i < left.Length; i++)
        {
            leftMiddle += 0.003f * (left[i] - leftMiddle) + NearZero;
            rightMiddle += 0.003f * (right[i] - rightMiddle) + NearZero;
            left[i] -= leftMiddle;
            right[i] -= rightMiddle;
        }
    }

    static SampleBuffer<short> Finish(Span<float> left, Span<float> right, int length, float peak)
    {
        WrapAround(left, length);
        WrapAround(right, length);
        var scale = peak * short.MaxValue / MathF.Max(Loudest(left, length), Loudest(right, length));
        var recording = new SampleBuffer<short>(length * 2);
        var samples = recording.Samples;
        for (var i = 0; i < length; i++)
        {
            samples[i * 2] = (short)MathF.Round(left[i] * scale);
            samples[i * 2 + 1] = (short)MathF.Round(right[i] * scale);
        }
        return recording;
    }

    // Fades out the last 10 ms to avoid a click, and adds the samples beyond the length to the start, as a loop needs them.
    static void WrapAround(Span<float> channel, int length)
    {
        var fade = Math.Min(channel.Length, Rate / 100);
        for (var i = 1; i <= fade; i++) channel[^i] *= i / (float)fade;
        for (var i = channel.Length - 1; i >= length; i--) channel[i - length] += channel[i];
    }

    static float Loudest(Span<float> channel, int length)
    {
        var loudest = 0f;
        foreach (var sample in channel[..length]) loudest = MathF.Max(loudest, MathF.Abs(sample));
        return loudest;
    }
}
