using Velkor.Engine.Sound;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Sounds;

public class ClipsTests
{
    [Fact]
    public void Every_sound_recipe_produces_a_clip()
    {
        var clips = typeof(Clips).GetProperties().Select(property => property.GetValue(null))
            .SelectMany(value => value is Clip clip ? [clip] : (IReadOnlyList<Clip>)value!);

        var files = typeof(Clips).Assembly.GetManifestResourceNames().Where(name => name.EndsWith(".sound"));
        Assert.All(clips, clip => Assert.InRange(clip.Length, 0.01, 120));
        Assert.Equal(files.Order(), clips.Select(clip => $"Velkor.Zentrix.Sounds.{clip.Name}.sound").Order());
    }
}
