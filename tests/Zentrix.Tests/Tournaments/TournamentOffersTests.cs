/*
 * Checks how `TournamentOffers` turns the tournaments of a store into priced entries, and which
 * changes to a tournament raise `Changed`. The constructor answers the configuration request with
 * a tournament group that lists only "cup" and waits until the configuration is loaded. Each test
 * then calls `Open`, which starts the offers and puts a tournament straight into the store, so
 * none is loaded from the server. All offers share the `_level` value, through which a test
 * unlocks an entry.
 */
using LocalServer;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Tournaments;

public sealed class TournamentOffersTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly Configuration _configuration;
    readonly TournamentStore _store;
    readonly ObservableValue<uint> _level = new(1);

    public TournamentOffersTests()
    {
        _test = new(_online);
        _configuration = _test.NewConfiguration();
        _store = new(_test.Session);
        // The answer has to be in place before the load below asks for it. It lists the id "cup",
        // the same one that `Cup` gives its tournament.
        _online.Faults.Always("config/global", Fault.Respond("""{"success": true, "result": {"ab": {"default": {"tournament": {"ids": ["cup"]}}}}}"""));
        _online.Await(_configuration.LoadAsync());
    }

    /// <summary>
    /// In the first row, four options and the ad give only four entries, because the option that
    /// costs 0 and 0 yields none. In the third row, the cash price of 1 appears twice, as a free
    /// and as a cash entry, both with ads.
    /// </summary>
    public static TheoryData<EntryCost, string> Costs => new()
    {
        { new(0, 0, true, 1, [new(1, 0, 5), new(0, 5, 5), new(2, 3, 5), new(0, 0, 5)]), "Free ads 0 0, Cash 1 0, Gems 0 5, CashAndGems 2 3" },
        { new(0, 0, true, 1, []), "Free ads 0 0" },
        { new(0, 1, true, 1, []), "Free ads 1 0, Cash ads 1 0" },
        { new(7, 0, false, 0, []), "Gems 0 7" },
        { new(0, 0, false, 0, null), "" },
    };

    [Theory]
    [MemberData(nameof(Costs))]
    public void Each_price_is_an_entry_of_its_own(EntryCost cost, string entries)
    {
        using var offers = Open(Cup(cost));
        Assert.Equal(entries, string.Join(", ", offers.Entries.Select(entry =>
            $"{entry.Theme}{(entry.IsFree ? " ads" : "")} {entry.Cash} {entry.Gems}")));
    }

    [Fact]
    public void Changed_is_raised_for_new_prices_names_sizes_or_prizes_but_not_for_timers()
    {
        var cup = Cup(new(0, 0, true, 1, [new(1, 0, 5)]));
        using var offers = Open(cup);
        var refreshes = 0;
        using var subscription = offers.Changed.Subscribe(() => refreshes++);
        var entry = offers.Entries[0];

        // Changing the object alone tells nobody; assigning it to its key again is what notifies
        // the offers. The entry must then be the same instance with new values: level 1 is below
        // 3, so it is locked.
        cup.NextFreeEntryAt = DateTimeOffset.FromUnixTimeSeconds(1_900_000_000);
        cup.UnlockLevel = 3;
        _store.Tournaments["cup"] = cup;
        Assert.Same(entry, offers.Entries[0]);
        Assert.Equal((0, true), (refreshes, entry.IsLocked.Value));
        Assert.Equal(cup.NextFreeEntryAt, entry.Timer!.AvailableTime.Value);
        _level.Value = 3;
        Assert.False(entry.IsLocked.Value);

        cup.EntryCost = new(0, 0, true, 1, [new(2, 0, 5)]);
        _store.Tournaments["cup"] = cup;
        Assert.Equal((1, 2.0), (refreshes, offers.Entries[1].Cash));

        Action[] changes = [() => cup.Name = "Sunset Cup", () => cup.MaxParticipantCount = 4, () => cup.Prizes = [TestRooms.Tier(0, 1, gems: 5)]];
        foreach (var change in changes)
        {
            change();
            _store.Tournaments["cup"] = cup;
        }
        // One for the new price above, and one for each of the three changes.
        Assert.Equal(4, refreshes);
        _store.Tournaments.Remove("cup");
        Assert.Empty(offers.Entries);
    }

    /// <summary>
    /// Starts the offers on an empty store, so the entries come from the change that follows. The
    /// caller disposes the result.
    /// </summary>
    TournamentOffers Open(Tournament tournament)
    {
        var offers = new TournamentOffers(_configuration, _store, _level);
        offers.Start();
        _store.Tournaments[tournament.Id] = tournament;
        return offers;
    }

    static Tournament Cup(EntryCost cost) => new() { Id = "cup", Game = new(), EntryCost = cost, Enabled = true };

    public void Dispose()
    {
        _test.Dispose();
        _online.Dispose();
    }
}
