namespace LocalServer.Tests.Core;

public class DamagedDataTests : ServerTest
{
    [Theory]
    [InlineData("emptied")]
    [InlineData("cut short")]
    [InlineData("overwritten")]
    [InlineData("deleted")]
    public async Task A_damaged_or_deleted_database_is_restored_from_its_backup(string damage)
    {
        var player = await GameClient.NewGuest(Server);
        Credit(player, "Cash", 50_00);
        await player.Post("profile/change-name", new { name = "Ann" });

        player = await Restart(player, () =>
        {
            var content = File.ReadAllBytes(DataFile);
            if (damage == "deleted")
                File.Delete(DataFile);
            else
                File.WriteAllBytes(DataFile, damage switch
                {
                    "emptied" => [],
                    "cut short" => content[..(content.Length / 2)],
                    _ => [.. content[..4096], .. new byte[content.Length - 4096]],
                });
        });

        Assert.Equal("Ann", (await player.Post("profile/info")).GetProperty("name").GetString());
        Assert.Equal(53m, await player.Cash());
        Assert.Contains(Log, line => line.Contains("server.db") && line.Contains("copy of"));
        Assert.Equal(damage != "deleted", File.Exists($"{DataFile}.damaged"));
    }

    [Fact]
    public async Task An_idle_player_causes_no_new_backup()
    {
        var player = await GameClient.NewGuest(Server);
        await Report();
        var backup = File.ReadAllBytes($"{DataFile}.copy");
        await Report();
        Assert.Equal(backup, File.ReadAllBytes($"{DataFile}.copy"));
        await player.Post("profile/change-name", new { name = "Ann" });
        Assert.NotEqual(backup, File.ReadAllBytes($"{DataFile}.copy"));

        async Task Report()
        {
            for (var minute = 0; minute < 10; minute++)
            {
                Time.Advance(TimeSpan.FromMinutes(1));
                await player.Post("profile/update-session");
            }
        }
    }

    [Fact]
    public async Task Backups_continue_after_the_clock_was_set_back()
    {
        var player = await GameClient.NewGuest(Server);
        Time.Advance(TimeSpan.FromMinutes(10));
        await player.Post("profile/change-name", new { name = "Ann" });
        var backup = File.ReadAllBytes($"{DataFile}.copy");
        Time.Advance(-TimeSpan.FromDays(1));
        await player.Post("profile/change-name", new { name = "Bob" });
        Assert.NotEqual(backup, File.ReadAllBytes($"{DataFile}.copy"));
    }

    [Fact]
    public async Task A_failed_backup_leaves_no_temporary_file()
    {
        Directory.CreateDirectory($"{DataFile}.copy");
        Time.Advance(TimeSpan.FromMinutes(1));
        await GameClient.NewGuest(Server);
        Assert.Contains(Log, line => line.StartsWith("There is no new copy"));
        Assert.False(File.Exists($"{DataFile}.copy.new"));
    }

    [Fact]
    public async Task The_server_starts_with_empty_data_if_database_and_backup_are_damaged()
    {
        await Restart(await GameClient.NewGuest(Server), () =>
        {
            File.WriteAllText(DataFile, "nonsense");
            File.WriteAllText($"{DataFile}.copy", "nonsense");
        });

        Assert.Contains(Log, line => line.Contains("start anew"));
        await GameClient.NewGuest(Server);
    }

    [Fact]
    public async Task An_unwritable_database_is_reported_with_its_folder()
    {
        var folder = NewFolder();
        Directory.CreateDirectory(Path.Combine(folder, "server.db"));

        var error = await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(new() { DataFolder = folder }));
        Assert.Contains("no permission to write to its data folder", error.Message);
        Assert.Contains(folder, error.Message);
    }
}
