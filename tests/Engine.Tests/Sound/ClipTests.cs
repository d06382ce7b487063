using Velkor.Engine.Sound;

namespace Engine.Tests.Sound;

public class ClipTests
{
    const int Rate = 44100;

    [Fact]
    public async Task Loop_goes_on_without_a_seam()
    {
        // The notes still ring at the end, and move so slowly that a break would be the largest step by far.
        var samples = await new Clip("loop", "loop\nroom 0.2 0.5\nsine\nattack 0.1\ndecay 3\nnotes C2:0.25 E2 G2 B2").Samples;

        Assert.Equal(Rate * 2, samples.Length);
        var steps = Enumerable.Range(0, Rate).Select(i => Math.Abs(samples[i * 2] - samples[(i + 1) % Rate * 2])).ToArray();
        Assert.True(steps[^1] <= steps[..^1].Max());
    }

    [Theory]
    [InlineData("A4", 440)]
    [InlineData("C4", 261.63)]
    [InlineData("F#5", 739.99)]
    [InlineData("Bb2", 116.54)]
    [InlineData("300", 300)]
    public async Task Notes_are_in_tune(string note, double frequency)
    {
        var samples = await new Clip("note", $"sine\nnotes {note}:1").Samples;

        var waves = Enumerable.Range(1, Rate - 1).Count(i => samples[i * 2 - 2] < 0 && samples[i * 2] >= 0);
        Assert.Equal(frequency, waves, tolerance: 1.5);
    }

    [Theory]
    [InlineData("volume loud")]
    [InlineData("sine\nnotes H4")]
    [InlineData("trumpet")]
    public void Mistakes_in_a_description_are_reported(string text) =>
        Assert.Throws<FormatException>(() => new Clip("wrong", text));
}
