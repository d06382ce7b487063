using Velkor.Engine.Reactive;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.NoMoney;

namespace Zentrix.Tests.Tournaments.NoMoney;

public sealed class NoMoneyTests
{
    /// <summary>Three refusals in a row of an entry for 3 dollars and 20 gems.</summary>
    [Theory]
    [InlineData(0, 20, true, true, nameof(PlayFreeScreen), nameof(PlayFreeScreen), nameof(PlayFreeScreen))]
    [InlineData(0, 20, true, false, nameof(ComeBackLaterScreen), nameof(ComeBackLaterScreen), nameof(ComeBackLaterScreen))]
    [InlineData(0, 20, false, true, nameof(ComeBackLaterScreen), nameof(ComeBackLaterScreen), nameof(ComeBackLaterScreen))]
    [InlineData(3, 0, true, true, nameof(NoGemsScreen), nameof(NoGemsScreen), nameof(NoGemsScreen))]
    [InlineData(0, 0, true, true, nameof(PlayFreeScreen), nameof(NoGemsScreen), nameof(PlayFreeScreen))]
    public void The_popup_after_a_refused_entry_depends_on_the_balance_and_free_entries(
        double cash, uint gems, bool isFreeEntryOpen, bool areFreeEntriesShown, params string[] expected)
    {
        using var page = new TestSession();
        var refusals = new Refusals(page, cash, gems, new() { IsAdsTournamentsVisible = areFreeEntriesShown, ActiveParticipationsLimit = -1 });
        Assert.Equal(expected, expected.Select(_ => refusals.Next(isFreeEntryOpen)));
    }

    [Theory]
    [InlineData(-1, "Lucky Coin", "")]
    [InlineData(2, "Lucky Coin", "")]
    [InlineData(1, "", nameof(FreeModeLockScreen))]
    public void The_free_entry_is_played_unless_too_many_games_are_running(int limit, string played, string told)
    {
        using var page = new TestSession();
        var refusals = new Refusals(page, 0, 20, new() { IsAdsTournamentsVisible = true, ActiveParticipationsLimit = limit });
        refusals.Next(isFreeEntryOpen: true);
        page.Game.Run(0.5);

        page.Tap("Play free");
        page.Game.Run(0.5);

        Assert.Equal((played, told), (refusals.Played, refusals.Shown));
        if (told == "") return;
        page.Tap("Got it");
        page.Game.Frame();
        Assert.Equal("", refusals.Shown);
    }

    sealed class Refusals
    {
        readonly TestSession _page;
        readonly NoMoneyRouter _router;

        public Refusals(TestSession page, double cash, uint gems, TournamentGroupConfig group)
        {
            _page = page;
            page.Session.Wallet.Update(new() { SoftBalance = gems, WithdrawableHardBalance = cash });
            var room = TestRooms.Room(TestRooms.Tournament(), played: 1, ownPlace: 1);
            _router = new(
                page.Session, group, new ObservableList<TournamentEntry> { new() { Tournament = TestRooms.Tournament(), IsFree = true } },
                new ObservableMap<string, Participation> { [room.Id] = room })
            {
                Play = entry => Played += entry.Tournament.Name,
                OpenGifts = () => { },
            };
        }

        public string Played { get; private set; } = "";

        /// <summary>The topmost popup.</summary>
        public string Shown => _page.Root.FindAll<AppScreen>().LastOrDefault()?.GetType().Name ?? "";

        /// <summary>Refuses an entry, and returns what the player then sees instead of the last popup.</summary>
        public string Next(bool isFreeEntryOpen)
        {
            _page.Root.Find<AppScreen>()?.Close();
            _page.Game.Frame();
            var entry = new TournamentEntry { Tournament = TestRooms.Tournament("Golden Crown"), Cash = 3, Gems = 20 };
            _ = _router.ShowAsync(new(isFreeEntryOpen, "combined_main", entry));
            _page.Game.Frame();
            return Shown;
        }
    }
}
