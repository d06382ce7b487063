/*
 * Renders short recipes and checks the sound by measuring its samples. A recipe goes into a Clip,
 * NextTake returns the recording, and LeftChannel thins it to one channel. From there the tests
 * look at its length, the steps between neighbouring samples, or the number of waves that
 * CountWaves finds in the first second.
 */
using Velkor.Engine.Sound;

namespace Engine.Tests.Sound;

public class ClipTests
{
    const int Rate = 44100;

    [Fact]
    public async Task A_loop_repeats_without_a_gap()
    {
        // The notes still ring at the end, and change so slowly that a gap would be by far the largest step.
        var samples = await LeftChannel("loop\nroom 0.2 0.5\nsine\nattack 0.1\ndecay 3\nnotes C2:0.25 E2 G2 B2");

        // Four notes of 0.25 seconds fill exactly one second, so the ringing tail must not
        // lengthen the loop.
        Assert.Equal(Rate, samples.Length);
        // The modulo pairs the last sample with the first, so the last step is the seam of the
        // loop.
        var steps = Enumerable.Range(0, Rate).Select(i => Math.Abs(samples[i] - samples[(i + 1) % Rate])).ToArray();
        Assert.True(steps[^1] <= steps[..^1].Max());
    }

    [Fact]
    public async Task FM_synthesis_causes_no_clicks()
    {
        var samples = await LeftChannel("peak 1\nsine\nring 1 6\nattack 0.02\ndecay 0.1\nnotes 100");

        // The steepest step of the wave itself, at its loudest and brightest.
        var steepest = MathF.Tau * 100 * (1 + 6) / Rate * short.MaxValue;
        // The limit is about 3268, while a sudden cut from full volume to silence would be a step
        // of 32767.
        Assert.True(samples.Zip(samples.Skip(1), (a, b) => Math.Abs(a - b)).Max() < steepest);
    }

    /// <summary>
    /// CountWaves finds whole waves, so 261.63 can only come out as 261 or 262; the tolerance
    /// allows for that.
    /// </summary>
    [Theory]
    [InlineData("A4", 440)]
    [InlineData("C4", 261.63)]
    [InlineData("F#5", 739.99)]
    [InlineData("Bb2", 116.54)]
    [InlineData("300", 300)]
    public async Task Notes_are_in_tune(string note, double frequency) =>
        Assert.Equal(frequency, CountWaves(await LeftChannel($"sine\nnotes {note}:1")), tolerance: 1.5);

    [Fact]
    public async Task Takes_are_played_in_turn()
    {
        var clip = new Clip("takes", "takes 0 12\nsine\nnotes 300:1");
        var pitches = new List<double>();
        // The second take is 12 semitones higher, which doubles 300 to 600; the third call wraps
        // around to the first take.
        for (var i = 0; i < 3; i++) pitches.Add(Math.Round(CountWaves(LeftChannel(await clip.NextTake())) / 100.0));
        Assert.Equal([3, 6, 3], pitches);
    }

    [Fact]
    public async Task Music_gets_faster_and_stays_in_tune()
    {
        // Four beats at tempo 60 last 4 seconds, and double tempo leaves 2, but still with 300
        // waves per second.
        var samples = LeftChannel(await new Clip("music", "loop\ntempo 60\nsine\nnotes 300:4").NextTake(tempo: 2));
        Assert.Equal((2 * Rate, 300), (samples.Length, CountWaves(samples)));
    }

    [Theory]
    [InlineData("volume loud")]
    [InlineData("sine\nnotes H4")]
    [InlineData("trumpet")]
    public void An_invalid_recipe_throws_a_FormatException(string text) =>
        Assert.Throws<FormatException>(() => new Clip("wrong", text).Length);

    static async Task<short[]> LeftChannel(string description) => LeftChannel(await new Clip("clip", description).NextTake());

    /// <summary>
    /// Left and right samples alternate, so the even indexes are the left channel.
    /// </summary>
    static short[] LeftChannel(SampleBuffer<short> recording) => [.. recording.Samples.ToArray().Where((_, i) => i % 2 == 0)];

    // Counts the waves in the first second, which is the frequency.
    static int CountWaves(short[] samples) => samples.Take(Rate).Zip(samples.Skip(1)).Count(pair => pair is { First: < 0, Second: >= 0 });
}
