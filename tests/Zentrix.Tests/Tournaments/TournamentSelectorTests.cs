/*
 * Checks how `TournamentSelectorPm` fills a list of entries from a map of tournaments, one entry
 * for each price, and when it asks the screens to refresh. The map, the list, the refresh command
 * and the player's level are fields that `Open` hands to the selector. A test changes the map or
 * the level and reads the effect from the list, the command or an entry.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Data;

namespace Zentrix.Tests.Tournaments;

public sealed class TournamentSelectorTests : IDisposable
{
    readonly Headless _game = new();
    readonly ObservableMap<string, MultipassTournamentData> _tournaments = new();
    readonly ObservableList<TournamentInfoData> _entries = [];
    readonly ObservableCommand _refresh = new();
    readonly ObservableValue<uint> _level = new(1);

    /// <summary>
    /// A price in both currencies stays one entry, GreenBlue 2 3, while the option without a price
    /// yields none. In the third row, the ad price of 1 gives a yellow and a green entry.
    /// </summary>
    public static TheoryData<EntryCostData, string> Costs => new()
    {
        { new(0, 0, true, 1, [new(1, 0, 5), new(0, 5, 5), new(2, 3, 5), new(0, 0, 5)]), "Yellow ads 0 0, Green 1 0, Blue 0 5, GreenBlue 2 3" },
        { new(0, 0, true, 1, []), "Yellow ads 0 0" },
        { new(0, 1, true, 1, []), "Yellow ads 1 0, Green ads 1 0" },
        { new(7, 0, false, 0, []), "Blue 0 7" },
        { new(0, 0, false, 0, null), "" },
    };

    [Theory]
    [MemberData(nameof(Costs))]
    public void Each_price_is_an_entry_of_its_own(EntryCostData cost, string entries)
    {
        // Theme names end in "Theme", which the text below replaces with " ads" or nothing: an ad
        // entry with YellowTheme reads "Yellow ads".
        using var selector = Open(Cup(cost));
        Assert.Equal(entries, string.Join(", ", _entries.Select(entry =>
            $"{entry.TournamentTheme}".Replace("Theme", entry.IsAdsEntry ? " ads" : "") + $" {entry.HardEntryFee} {entry.GemsEntryFee}")));
    }

    [Fact]
    public void Screens_build_their_lists_anew_only_for_a_new_offer()
    {
        var cup = Cup(new(0, 0, true, 1, [new(1, 0, 5)]));
        using var selector = Open(cup);
        var refreshes = 0;
        _refresh.Subscribe(() => refreshes++);
        var entry = _entries[0];

        // The map reports a change only when the tournament is assigned again. A new time and
        // unlock level must reach the existing entry without a refresh.
        cup.adStartAvailableAt = 1_900_000_000;
        cup.unlockLevel = 3;
        _tournaments["cup"] = cup;
        Assert.Same(entry, _entries[0]);
        Assert.Equal((0, true), (refreshes, entry.IsLockedByPlayerLevel.Value));
        Assert.Equal(1_900_000_000, entry.EntryTimerData!.AvailableTime.Value.ToUnixTimeSeconds());
        _level.Value = 3;
        Assert.False(entry.IsLockedByPlayerLevel.Value);

        cup.entryCost = new(0, 0, true, 1, [new(2, 0, 5)]);
        _tournaments["cup"] = cup;
        // The ad entry is still first, so the new price of 2 is at index 1.
        Assert.Equal((1, 2.0), (refreshes, _entries[1].HardEntryFee));
        _tournaments.Remove("cup");
        Assert.Empty(_entries);
    }

    /// <summary>
    /// Adds the tournament before the selector exists, so the entries are built from what the map
    /// already holds. Tests subscribe to `_refresh` only afterwards and don't count that first
    /// build.
    /// </summary>
    TournamentSelectorPm Open(MultipassTournamentData tournament)
    {
        _tournaments.Add(tournament.id, tournament);
        return new(new()
        {
            CombinedTournaments = _tournaments,
            AllTournaments = _entries,
            RefreshTournamentsUiListCommand = _refresh,
            PlayerLevel = _level,
        });
    }

    static MultipassTournamentData Cup(EntryCostData cost) => new() { id = "cup", game = new(), entryCost = cost };

    public void Dispose() => _game.Dispose();
}
