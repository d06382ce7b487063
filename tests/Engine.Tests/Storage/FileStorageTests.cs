/*
 * Checks that preferences and secrets survive restarts, damage, locked files and simultaneous
 * writes. Each test works in a temporary folder of its own, and calling Open again on that folder
 * plays the part of a restart, since the new FileStorage can only know what is on disk. Damage
 * overwrites or deletes a file between two such starts. Two tests skip the storage and call
 * AtomicFile directly, which replaces a file as a whole.
 */
using Velkor.Engine.Storage;

namespace Engine.Tests.Storage;

public sealed class FileStorageTests : IDisposable
{
    /// <summary>
    /// The test class is created anew for every test case, so no case sees the files of another.
    /// </summary>
    readonly string _root = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    [Fact]
    public void Preferences_come_back_as_they_were_set()
    {
        var preferences = Open().Preferences;
        preferences.Set("name", "Ünal \"\n");
        preferences.Set("date", "2031-05-06T07:08:09Z");
        preferences.Set("count", -3);
        // Too large for an int, so this value has to be kept as a double.
        preferences.Set("moment", 1_893_456_000_123d);
        preferences.Set("flag", true);
        preferences.Set("gone", 1);
        preferences.Delete("gone");
        preferences.Flush();

        // Reads from disk what Flush has written; asking the first instance would prove nothing
        // about the file.
        preferences = Open().Preferences;
        Assert.Equal("Ünal \"\n", preferences.Get("name", ""));
        Assert.Equal("2031-05-06T07:08:09Z", preferences.Get("date", ""));
        Assert.Equal(-3, preferences.Get("count", 0));
        Assert.Equal(1_893_456_000_123d, preferences.Get("moment", 0d));
        Assert.True(preferences.Get("flag", false));
        Assert.False(preferences.Has("gone"));
        // A value of another type counts as missing, so the text under this name yields the
        // default 7.
        Assert.Equal(7, preferences.Get("name", 7));
    }

    /// <summary>
    /// A null stands for a deleted file, any other text replaces the content.
    /// </summary>
    [Theory]
    [InlineData("preferences.json", "")]
    [InlineData("preferences.json", "{\"count\": 1, \"na")]
    [InlineData("preferences.json", "[1, 2]")]
    [InlineData("preferences.json", null)]
    [InlineData("secrets", "")]
    [InlineData("secrets", "nonsense that is long enough to hold a tag")]
    [InlineData("secrets", null)]
    [InlineData("secrets.key", "")]
    [InlineData("secrets.key", null)]
    public void A_damaged_or_missing_file_is_restored_from_its_backup(string file, string? damage)
    {
        var storage = Open();
        storage.Preferences.Set("count", 2);
        storage.Preferences.Flush();
        storage.Secrets.Write("token", "open sesame");
        Damage(file, damage);

        // The first start may read the backup; the second shows that the storage is still intact
        // afterwards.
        for (var start = 0; start < 2; start++)
        {
            storage = Open();
            Assert.Equal(2, storage.Preferences.Get("count", 0));
            Assert.Equal("open sesame", storage.Secrets.Read("token"));
        }

        // The unreadable content is kept under another name and not thrown away. A deleted file
        // leaves nothing to keep.
        if (damage is not null) Assert.Equal(damage, File.ReadAllText(PathOf($"{file}.damaged")));

        // If the backup is damaged, too, the storage starts empty.
        Damage(file, "x");
        Damage($"{file}.copy", "x");
        storage = Open();
        // Only the damaged half is lost: without preferences.json the count is gone but the token
        // remains, and without the secrets or their key it is the other way round.
        Assert.Equal(file == "preferences.json", !storage.Preferences.Has("count"));
        Assert.Equal(file != "preferences.json", storage.Secrets.Read("token") is null);
        // Losing the old secrets must not prevent new ones from being saved.
        storage.Secrets.Write("token", "new");
        Assert.Equal("new", Open().Secrets.Read("token"));
    }

    [Theory]
    [InlineData("preferences.json")]
    [InlineData("secrets")]
    public async Task A_locked_file_is_waited_for_and_not_treated_as_missing(string file)
    {
        Open().Secrets.Write("token", "open sesame");
        File.WriteAllText(PathOf("preferences.json"), "{}");
        Task<FileStorage> opening;
        // Denies all sharing, so the file exists but can't be opened until the end of this block.
        using (new FileStream(PathOf(file), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            // Opening gives up after a while with an error that names the file. It must not start
            // empty, which could overwrite good data.
            Assert.Contains(PathOf(file), Assert.Throws<IOException>(Open).Message);
            // The second attempt begins under the lock and must still be waiting 300 milliseconds
            // later, when the lock is released.
            opening = Task.Run(Open);
            await Task.Delay(300);
            Assert.False(opening.IsCompleted);
        }

        Assert.Equal("open sesame", (await opening).Secrets.Read("token"));
    }

    [Fact]
    public async Task A_write_is_retried_until_the_file_can_be_replaced()
    {
        // Only Windows can lock a file against being replaced, so a folder blocks the path here.
        var path = PathOf("file");
        Directory.CreateDirectory(path);
        var writing = Task.Run(() => AtomicFile.Write(path, "new"));
        await Task.Delay(300);
        Assert.False(writing.IsCompleted);
        // With the path free again, the write that is already waiting must succeed by itself.
        Directory.Delete(path);
        await writing;
        Assert.Equal("new", File.ReadAllText(path));
    }

    [Fact]
    public void Secrets_can_be_restored_from_the_file_that_BackUp_creates()
    {
        var secrets = Open().Secrets;
        secrets.Write("token", "old");
        secrets.BackUp();
        secrets.Delete("token");
        secrets.Write("token", "new");

        // The pattern leaves out secrets.key and secrets.copy, and Single fails unless there is
        // exactly one backup.
        File.Copy(Directory.GetFiles(_root, "secrets.2*").Single(), PathOf("secrets"), overwrite: true);
        Assert.Equal("old", Open().Secrets.Read("token"));
    }

    [Fact]
    public void An_unwritable_folder_is_reported_with_its_path()
    {
        File.WriteAllText(PathOf("data"), "no folder");
        Assert.Contains($"can't save anything to {_root}", Assert.Throws<IOException>(Open).Message);
    }

    [Fact]
    public void Files_are_never_seen_half_written()
    {
        var path = PathOf("file");
        // A leftover temporary file must not block or spoil the next write.
        File.WriteAllText(path + ".new", "left by a write that was cut short");
        AtomicFile.Write(path, new string('a', 100_000));

        // Four writers replace the same file 20 times each while the test keeps reading it.
        var writers = Task.WhenAll("bcde".Select(letter => Task.Run(() =>
        {
            for (var i = 0; i < 20; i++) AtomicFile.Write(path, new string(letter, 100_000));
        })));
        // Checks at least once, even if the writers are already done.
        do
        {
            var text = File.ReadAllText(path);
            // Each write repeats a single letter, so a mixed or shortened text would differ from
            // its own first letter.
            Assert.Equal(new string(text[0], 100_000), text);
        }
        while (!writers.IsCompleted);
        Assert.True(writers.IsCompletedSuccessfully);
    }

    [Fact]
    public void Secrets_are_private_and_encrypted()
    {
        Open().Secrets.Write("token", "open sesame");
        // Written by a new instance, which has to keep the token that is already in the file.
        Open().Secrets.Write("other", "x");
        Assert.Equal("open sesame", Open().Secrets.Read("token"));
        foreach (var file in Directory.GetFiles(_root))
        {
            // Covers every file in the folder, including the key and the backups.
            Assert.DoesNotContain("sesame", File.ReadAllText(file));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    void Damage(string file, string? damage)
    {
        if (damage is null) File.Delete(PathOf(file));
        else File.WriteAllText(PathOf(file), damage);
    }

    FileStorage Open() => new(_root);

    string PathOf(string file) => Path.Combine(_root, file);
}
