using Velkor.Engine.Storage;

namespace Engine.Tests.Storage;

public sealed class FileStorageTests : IDisposable
{
    readonly string _root = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    [Fact]
    public void Preferences_come_back_as_they_were_set()
    {
        var preferences = Open().Preferences;
        preferences.Set("name", "Ünal \"\n");
        preferences.Set("date", "2031-05-06T07:08:09Z");
        preferences.Set("count", -3);
        preferences.Set("moment", 1_893_456_000_123d);
        preferences.Set("flag", true);
        preferences.Set("gone", 1);
        preferences.Delete("gone");
        preferences.Flush();

        preferences = Open().Preferences;
        Assert.Equal("Ünal \"\n", preferences.Get("name", ""));
        Assert.Equal("2031-05-06T07:08:09Z", preferences.Get("date", ""));
        Assert.Equal(-3, preferences.Get("count", 0));
        Assert.Equal(1_893_456_000_123d, preferences.Get("moment", 0d));
        Assert.True(preferences.Get("flag", false));
        Assert.False(preferences.Has("gone"));
        Assert.Equal(7, preferences.Get("name", 7));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"count\": 1, \"na")]
    [InlineData("[1, 2]")]
    public void Damaged_preferences_are_set_aside(string content)
    {
        File.WriteAllText(PathOf("preferences.json"), content);

        var preferences = Open().Preferences;
        preferences.Set("count", 2);
        preferences.Flush();

        Assert.Equal(2, Open().Preferences.Get("count", 0));
        Assert.Equal(content, File.ReadAllText(PathOf("preferences.json.damaged")));
    }

    [Fact]
    public void Files_are_never_seen_half_written()
    {
        var path = PathOf("file");
        File.WriteAllText(path + ".new", "left by a write that was cut short");
        WholeFile.Write(path, new string('a', 100_000));

        var writers = Task.WhenAll("bcde".Select(letter => Task.Run(() =>
        {
            for (var i = 0; i < 20; i++) WholeFile.Write(path, new string(letter, 100_000));
        })));
        do
        {
            var text = File.ReadAllText(path);
            Assert.Equal(new string(text[0], 100_000), text);
        }
        while (!writers.IsCompleted);
        Assert.True(writers.IsCompletedSuccessfully);
    }

    [Fact]
    public void Secrets_are_readable_only_with_their_key()
    {
        Open().Secrets.Write("token", "open sesame");
        Open().Secrets.Write("other", "x");
        Assert.Equal("open sesame", Open().Secrets.Read("token"));
        foreach (var file in Directory.GetFiles(_root))
        {
            Assert.DoesNotContain("sesame", File.ReadAllText(file));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }

        File.Delete(PathOf("secrets.key"));
        Assert.Null(Open().Secrets.Read("token"));
    }

    [Theory]
    [InlineData("secrets")]
    [InlineData("secrets.key")]
    public void Damaged_secrets_count_as_absent(string file)
    {
        Open().Secrets.Write("token", "old");
        var content = File.ReadAllBytes(PathOf(file));
        content[^1] ^= 1;
        File.WriteAllBytes(PathOf(file), content);

        Assert.Null(Open().Secrets.Read("token"));
        Open().Secrets.Write("token", "new");
        Assert.Equal("new", Open().Secrets.Read("token"));
    }

    FileStorage Open() => new(_root);

    string PathOf(string file) => Path.Combine(_root, file);
}
