/*
 * Checks which popup meets a player who can't pay for an entry, and what tapping the free game
 * leads to. Attempts wires a router to a wallet, one free entry and one running participation,
 * then records what was played and which screen is on top. Its Next method closes the last popup,
 * opens or closes the free entry and tries again on the same router, so state kept between tries
 * takes part in the result.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.NoMoney;

namespace Zentrix.Tests.Tournaments.NoMoney;

public sealed class NoMoneyTests
{
    /// <summary>The player tries an entry for 3 dollars and 20 gems three times in a row.</summary>
    [Theory]
    [InlineData(0, 20, true, true, nameof(PlayFreeScreen), nameof(PlayFreeScreen), nameof(PlayFreeScreen))]
    [InlineData(0, 20, true, false, nameof(ComeBackLaterScreen), nameof(ComeBackLaterScreen), nameof(ComeBackLaterScreen))]
    [InlineData(0, 20, false, true, nameof(ComeBackLaterScreen), nameof(ComeBackLaterScreen), nameof(ComeBackLaterScreen))]
    [InlineData(3, 0, true, true, nameof(NoGemsScreen), nameof(NoGemsScreen), nameof(NoGemsScreen))]
    [InlineData(0, 0, true, true, nameof(PlayFreeScreen), nameof(NoGemsScreen), nameof(PlayFreeScreen))]
    public void The_popup_for_an_unaffordable_entry_depends_on_the_balance_and_free_entries(
        double cash, uint gems, bool isFreeEntryOpen, bool areFreeEntriesShown, params string[] expected)
    {
        using var test = new TestSession();
        // Against a price of 3 dollars and 20 gems, the balance 0 and 20 lacks only cash, 3 and 0
        // only gems, and 0 and 0 both, where the popups take turns. That shows only because one
        // router serves all three tries.
        var attempts = new Attempts(test, cash, gems, new() { IsAdsTournamentsVisible = areFreeEntriesShown, ActiveParticipationsLimit = -1 });
        // The expected names only set the number of tries here; each runs Next once, in order.
        Assert.Equal(expected, expected.Select(_ => attempts.Next(isFreeEntryOpen)));
    }

    [Theory]
    [InlineData(-1, "Lucky Coin", "")]
    [InlineData(2, "Lucky Coin", "")]
    [InlineData(1, "", nameof(FreeGameLimitScreen))]
    public void The_free_entry_is_played_unless_too_many_games_are_running(int limit, string played, string popup)
    {
        using var test = new TestSession();
        // One participation is already running, so a limit of 1 is reached, 2 leaves room and -1
        // doesn't hold the player back.
        var attempts = new Attempts(test, 0, 20, new() { IsAdsTournamentsVisible = true, ActiveParticipationsLimit = limit });
        attempts.Next(isFreeEntryOpen: true);
        test.Game.Run(0.5);

        test.Tap("Play free");
        test.Game.Run(0.5);

        Assert.Equal((played, popup), (attempts.Played, attempts.Shown));
        if (popup == "") return;
        test.Tap("Got it");
        test.Game.Frame();
        Assert.Equal("", attempts.Shown);
    }

    sealed class Attempts
    {
        readonly TestSession _test;
        /// <summary>
        /// The router's list holds this same object, so changing its timer in Next opens or closes
        /// the free entry in place.
        /// </summary>
        readonly TournamentEntry _free = new() { Tournament = TestRooms.Tournament(), IsFree = true, Timer = new(default) };
        readonly NoMoneyRouter _router;

        public Attempts(TestSession test, double cash, uint gems, TournamentGroupConfig group)
        {
            _test = test;
            test.Session.Wallet.Update(new() { SoftBalance = gems, WithdrawableHardBalance = cash });
            var participation = TestRooms.Participation(TestRooms.Tournament(), played: 1, ownPlace: 1);
            _router = new(
                test.Session, group, new ObservableList<TournamentEntry> { _free }, new ObservableMap<string, Participation> { [participation.Id] = participation })
            {
                // Names are appended, so a game played twice would read "Lucky CoinLucky Coin" and
                // fail the comparison.
                Play = entry => Played += entry.Tournament.Name,
                OpenGifts = () => { },
            };
        }

        public string Played { get; private set; } = "";

        /// <summary>The topmost popup.</summary>
        public string Shown => _test.Root.FindAll<AppScreen>().LastOrDefault()?.GetType().Name ?? "";

        /// <summary>Closes the last popup, tries to enter, and returns the popup that appears.</summary>
        public string Next(bool isFreeEntryOpen)
        {
            // On the first try there is no popup to close. The frame after it lets the closing
            // take effect before the next try.
            _test.Root.Find<AppScreen>()?.Close();
            _test.Game.Frame();
            // The default time lies in the past, which makes the entry available; a minute ahead
            // keeps it closed.
            _free.Timer!.AvailableTime.Value = isFreeEntryOpen ? default : App.Clock.UtcNow.AddMinutes(1);
            // Not awaited, because the popup has to be read while it is still open.
            _ = _router.ShowAsync(new() { Tournament = TestRooms.Tournament("Golden Crown"), Cash = 3, Gems = 20 });
            _test.Game.Frame();
            return Shown;
        }
    }
}
