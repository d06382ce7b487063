/*
 * Pins down the JSON that the cache stores for tournaments, rooms and leaderboard periods. Each
 * test passes a literal to Check, which puts it on the disk, reads it through CacheFile while game
 * frames run, writes the items back and compares the text character by character. A property that
 * is renamed, reordered, dropped or formatted differently therefore fails the test. Check also
 * returns the item it read, so that a test can look at what the text can't show, such as the kind
 * of a date.
 */
using Velkor.Engine;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Storage;
using Velkor.Zentrix.Tournaments;

namespace Zentrix.Tests.Storage;

/// <summary>Checks that players' existing cache files stay readable.</summary>
public sealed class CacheFileTests : IDisposable
{
    readonly TestSession _test = new();

    [Fact]
    public void The_cache_format_of_tournaments_is_unchanged() => Check<Tournament>("""
        [{"id":"sunrise-cup","name":"Sunrise Cup","systemName":"sunrise-cup","gameId":"blocks","enabled":true,"priority":0,
        "entryCost":{"tickets":0,"tokens":0.0,"adAllowed":true,"adCount":1,"options":[{"tokens":0.0,"tickets":20,"medalsMultiplayer":5}]},
        "maxPassCount":1,
        "totalReward":{"experience":0,"experiencePercent":0.0,"tickets":115,"tokens":0.0,"medals":0,"options":null,"medalsTotal":0},
        "placementsRewards":[{"reward":{"experience":0,"experiencePercent":0.0,"tickets":0,"tokens":0.0,"medals":1,
        "options":[{"tokens":0.0,"tickets":0,"medalsMultiplayer":5,"medals":5,"experience":0}],"medalsTotal":0},
        "fromPlaceIndex":3,"toPlaceIndex":4}],"maxParticipantCount":5}]
        """);

    [Fact]
    public void The_cache_format_of_rooms_is_unchanged()
    {
        var room = Check<Participation>("""
            [{"id":"39ee640d","tournamentId":"sunrise-cup","roomId":"39ee640d","entryOptionIndex":0,"passCount":1,
            "ownBestScore":4000,"ownBestPlace":5,
            "ownTotalReward":{"experience":0,"experiencePercent":0.0,"tickets":0,"tokens":0.0,"medals":5,"options":null,"medalsTotal":0},
            "createDateTime":640290962000000000,"roomCreateDateTime":640290960300000000,"roomCloseDateTime":640290962000000000,
            "participantCount":5,"state":1,"leaderboardPlaces":[{"user":{"id":"dd4e3459","name":"MightyPuffin67","avatarImage":"",
            "place":5,"score":4000,"isOwn":true,"isAdPayed":false,"medalsMultiplayer":5,"medalMultiplierModifier":0},
            "reward":{"experience":0,"experiencePercent":0.0,"tickets":0,"tokens":0.0,"medals":1,
            "options":[{"tokens":0.0,"tickets":0,"medalsMultiplayer":5,"medals":5,"experience":0}],"medalsTotal":5}}],
            "matchmakingDivision":{"minGamesCount":null,"maxGamesCount":null},"number":1}]
            """);
        // The times of a room are stored as plain numbers without a time zone, so only this check
        // shows that reading marks them as UTC.
        Assert.Equal(DateTimeKind.Utc, room.RoomClosesAt.Kind);
    }

    [Fact]
    public void The_cache_format_of_leaderboard_periods_is_unchanged()
    {
        var period = Check<LeaderboardPeriod>("""
            [{"id":"daily-best_1893456000","leaderboardId":"daily-best","startUnixTime":1893456000,
            "startTime":"2030-01-01T00:00:00","finishTime":"2030-01-02T00:00:00","ownScore":4000,"ownPlace":49,
            "ownReward":{"experience":0,"experiencePercent":0.0,"tickets":0,"tokens":0.0,"medals":0,"options":null,"medalsTotal":0},
            "tryCount":1,"state":1,"placements":[{"user":{"id":"rival-340","name":"Deniz25","avatarImage":"https://art.zentrix.game/avatars/16.png",
            "place":1,"score":121080,"isOwn":false,"isAdPayed":false,"medalsMultiplayer":0,"medalMultiplierModifier":0},
            "reward":{"experience":0,"experiencePercent":0.0,"tickets":300,"tokens":0.0,"medals":0,"options":null,"medalsTotal":0}}]}]
            """);
        // The stored text "2030-01-02T00:00:00" has no "Z", which JSON readers usually turn into
        // an unspecified kind. Reading has to set UTC, and writing must still not add the "Z".
        Assert.Equal(DateTimeKind.Utc, period.FinishTime.Kind);
    }

    public void Dispose() => _test.Dispose();

    /// <summary>Reads the file and writes it again, which must not change it.</summary>
    T Check<T>(string text)
    {
        // The name has to be the one that is passed to CacheFile below, so that both use the same
        // file.
        var path = Path.Combine(App.Storage.DataFolder, "cache");
        var file = new CacheFile<T>(_test.Session, "cache", "everything");
        // The literals are broken into lines only for reading. Without the line breaks they match
        // the single line that the cache writes.
        var stored = text.ReplaceLineEndings("");
        File.WriteAllText(path, stored);

        List<T> read = [];
        // Reading makes progress only while frames run, so the loop below drives the game instead
        // of blocking on the task.
        var reading = file.ReadAsync(read.Add);
        while (!reading.IsCompleted) _test.Game.Frame();
        file.Write(read);
        // The order of the properties, nulls and number formats such as 0.0 instead of 0 all count
        // here.
        Assert.Equal(stored, File.ReadAllText(path));
        return read.Single();
    }
}
