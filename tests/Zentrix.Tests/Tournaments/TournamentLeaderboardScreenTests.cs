/*
 * Checks the standings screen of a tournament room as the session opens it: the player's floating
 * row, the fanfare, the answer that the screen gives on leaving, and which entry it offers for
 * another game. Rooms come from TestRooms; Open creates a screen and hands it to the session,
 * while Create only builds it. A test then moves time with test.Game and reads the visible texts,
 * the nodes or the awaited Answer. Only the session is disposed by the tests.
 */
using Velkor.Engine;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Sounds;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Results;
using Velkor.Zentrix.Tournaments.Standings;

namespace Zentrix.Tests.Tournaments;

public sealed class TournamentLeaderboardScreenTests
{
    [Fact]
    public void The_players_own_row_is_always_visible()
    {
        using var test = new TestSession();
        // The player is at place 20, too far down to be visible at first, so the row has to float
        // at the bottom edge.
        Open(test, TestRooms.Participation(TestRooms.Tournament(size: 30), played: 25, ownPlace: 20));
        var list = test.Root.Find<ListView>()!;
        test.Game.Run(1);
        // The row floats above the list, and isn't part of it.
        var row = list.Node.Children.Single(child => child.Get<PlayerRow>() is not null);
        Assert.Equal(list.Node.ScreenRect.Bottom, row.ScreenRect.Bottom, 1f);

        // Index 19 is place 20. The floating row must then lie where the list would show the
        // player.
        list.Center(19, smoothly: false);
        test.Game.Frame();
        Assert.Equal(list.Node.ScreenRect.Center.Y, row.ScreenRect.Center.Y, 1f);

        // Scrolling to the last place puts the player above the visible part, so the row moves to
        // the top edge.
        list.Center(29, smoothly: false);
        test.Game.Frame();
        Assert.Equal(list.Node.ScreenRect.Top, row.ScreenRect.Top, 1f);
    }

    /// <summary>
    /// Place 2 of 2 is among the first three but also the last, and losing a duel is no reason to
    /// cheer.
    /// </summary>
    [Theory]
    [InlineData(2, 10, true)]
    [InlineData(4, 10, false)]
    [InlineData(2, 2, false)]
    public void A_fanfare_plays_for_the_first_three_places_but_never_for_the_last(int place, uint size, bool expected)
    {
        using var test = new TestSession();
        // The room is full, with as many players as its size, so the last place is really the last
        // one.
        Open(test, TestRooms.Participation(TestRooms.Tournament(size: size), (int)size, place, ParticipationState.Claimed));
        Assert.Equal(expected ? 1 : 0, App.Sounds.Played.Count(voice => voice.Clip == Clips.Fanfare));
        Assert.Equal(expected, test.Game.Sees("Well played!"));
    }

    [Theory]
    [InlineData("close", true, "")]
    [InlineData("Play again", false, "Lucky Coin")]
    [InlineData("elsewhere", false, "")]
    public async Task The_answer_is_true_only_if_the_player_goes_back_to_the_menu(string exit, bool expected, string expectedGame)
    {
        using var test = new TestSession();
        var participation = TestRooms.Participation(TestRooms.Tournament(), played: 10, ownPlace: 2, ParticipationState.Claimed);
        var played = "";
        // The entry is for the same tournament as the room, so the screen has something to offer
        // for "Play again". The callback records the tournament's name, which is "Lucky Coin" by
        // default.
        var screen = Open(test, participation, entry => played = entry.Tournament.Name, new TournamentEntry { Tournament = participation.Tournament, IsFree = true });
        test.Game.Run(0.5);

        // Close leaves the screen from outside and gives false, while GoBack is the player's own
        // way to the menu and gives true.
        if (exit == "elsewhere") screen.Close();
        else if (exit == "close") screen.GoBack();
        else test.Tap(exit);

        // The answer is a task that completes when the screen is left, so a way out that didn't
        // complete it would leave the test waiting.
        Assert.Equal((expected, expectedGame), (await screen.Answer, played));
    }

    /// <summary>
    /// The cases are an open entry, one that is locked, and one that opens in three seconds.
    /// </summary>
    [Theory]
    [InlineData(false, 0, "Play again")]
    [InlineData(true, 0, "Close")]
    [InlineData(false, 3, "Close")]
    public void An_entry_is_offered_once_it_is_open(bool isLocked, int opensIn, string expected)
    {
        using var test = new TestSession();
        var participation = TestRooms.Participation(TestRooms.Tournament(), played: 10, ownPlace: 2, ParticipationState.Claimed);
        var entry = new TournamentEntry
        {
            Tournament = participation.Tournament,
            IsFree = true,
            Timer = new(App.Clock.UtcNow.AddSeconds(opensIn)),
        };
        // The lock has no timer, so unlike the third case it must still hold after the five
        // seconds below.
        entry.IsLocked.Value = isLocked;
        Open(test, participation, entries: entry);
        Assert.True(test.Game.Sees(expected));

        test.Game.Run(5);
        Assert.True(test.Game.Sees(isLocked ? "Close" : "Play again"));
    }

    /// <summary>
    /// The price is an index into the tournament's options, and null means that the entry was free.
    /// Without free entries a free room gets no offer at all, while a room paid with option 1 still
    /// gets its $2 entry.
    /// </summary>
    [Theory]
    [InlineData(null, true, "free")]
    [InlineData(null, false, "")]
    [InlineData(0u, true, "$1")]
    [InlineData(1u, false, "$2")]
    public void Playing_again_uses_the_entry_with_the_same_price(uint? price, bool hasFreeEntries, string expected)
    {
        using var test = new TestSession();
        var tournament = TestRooms.Tournament();
        // The order matters: index 0 is the $1 option and index 1 the $2 option, matching the two
        // paid entries below.
        tournament.EntryCost = new() { AdAllowed = true, Options = [new(1, 0, 1), new(2, 0, 1)] };
        var participation = TestRooms.Participation(tournament, played: 10, ownPlace: 2, ParticipationState.Claimed, price);
        var played = "";
        // Opened without the Open helper, because Create always allows free entries and this test
        // needs to turn them off.
        test.Session.Open(new TournamentLeaderboardScreen(
            test.Session, participation,
            [new() { Tournament = tournament, IsFree = true }, new() { Tournament = tournament, Cash = 1 }, new() { Tournament = tournament, Cash = 2 }],
            hasFreeEntries, entry => played = entry.IsFree ? "free" : entry.PriceText));
        test.Game.Run(0.5);
        // Without an offer there is nothing to tap, and played stays empty, as the second case
        // expects.
        if (test.Game.Sees("Play again")) test.Tap("Play again");
        Assert.Equal(expected, played);
    }

    [Fact]
    public void A_tournament_with_one_price_can_be_played_again()
    {
        var tournament = TestRooms.Tournament();
        // The price is in the cost itself and the list of options is empty, so index 0 must lead
        // to this entry without being looked up in the list.
        tournament.EntryCost = new() { Cash = 3, Options = [] };
        var entry = new TournamentEntry { Tournament = tournament, Cash = 3 };
        Assert.Same(entry, new[] { entry }.FindEntryOf(TestRooms.Participation(tournament, played: 10, ownPlace: 2, price: 0)));
    }

    [Theory, InEveryLanguage]
    public void Running_and_finished_rooms_show_no_untranslated_terms(string language)
    {
        // The rooms below share this tournament, except for "large" and "duel-lost". Its default
        // tiers end at place 6, so place 9 in "nothing" wins no prize.
        var tournament = TestRooms.Tournament();
        // The options match the entries of "won" (price 0, cash 1.5) and "third" (price 1, cash 12
        // and 1200 gems), so both screens can offer the price that was paid.
        tournament.EntryCost = new() { Options = [new(1.5, 0, 1), new(12, 1200, 1)] };
        Save("waiting", TestRooms.Participation(tournament, played: 3, ownPlace: 2));
        Save("won", TestRooms.Participation(tournament, 10, 1, ParticipationState.Claimed, price: 0));
        Save("third", TestRooms.Participation(tournament, 10, 3, ParticipationState.Claimed, price: 1));
        Save("gems", TestRooms.Participation(tournament, 10, 6, ParticipationState.Claimed));
        // A long name, three-digit places and large amounts try out the layout. The second tier
        // covers places 2 to 100, so place 87 wins 1250.
        var large = TestRooms.Tournament("The Great International Tournament of Champions", 100, prizes: [TestRooms.Tier(0, 0, 12_500.5), TestRooms.Tier(1, 99, 1250)]);
        Save("large", TestRooms.Participation(large, 100, 87, ParticipationState.Claimed));
        // Only the first place of this duel has a prize, so the player is last and wins nothing.
        Save("duel-lost", TestRooms.Participation(TestRooms.Tournament("Duel", 2, prizes: [TestRooms.Tier(0, 0, 0.9)]), 2, 2, ParticipationState.Claimed));
        Save("nothing", TestRooms.Participation(tournament, 10, 9, ParticipationState.Results));

        void Save(string name, Participation participation)
        {
            using var test = new TestSession();
            // The language is global, so it is set before the screen is opened with its texts.
            Translations.Language = language;
            // The last case opens in 3905 seconds, which is 1 hour, 5 minutes and 5 seconds.
            Open(test, participation, entries: name switch
            {
                "won" => new TournamentEntry { Tournament = tournament, Cash = 1.5 },
                "third" => new() { Tournament = tournament, Cash = 12, Gems = 1200 },
                "gems" => new() { Tournament = tournament, IsFree = true },
                "nothing" => new() { Tournament = tournament, IsFree = true, RequiresAd = () => true },
                _ => new() { Tournament = tournament, IsFree = true, Timer = new(App.Clock.UtcNow.AddSeconds(3905)) },
            });
            test.SaveScreenshot($"tournament-{name}-help-{language}");
            // Only the running room is pictured a second time, after its help has been dismissed.
            // That makes eight pictures per language.
            if (name == "waiting")
            {
                test.Tap(LocalizedText.Translate("Universal.Understood"));
                test.SaveScreenshot($"tournament-{name}-{language}");
            }
        }
    }

    static TournamentLeaderboardScreen Example(TestSession test) =>
        Create(test, TestRooms.Participation(TestRooms.Tournament(), 10, 2, ParticipationState.Claimed));

    /// <summary>
    /// Returns the opened screen so that a test can close it or await its answer directly.
    /// </summary>
    static TournamentLeaderboardScreen Open(
        TestSession test, Participation participation, Action<TournamentEntry>? play = null, params TournamentEntry[] entries) =>
        test.Session.Open(Create(test, participation, play, entries));

    static TournamentLeaderboardScreen Create(
        TestSession test, Participation participation, Action<TournamentEntry>? play = null, params TournamentEntry[] entries)
    {
        // The name and avatar are set before the screen is built, so it has them from its first
        // frame.
        TestRooms.Name(test.Session.Player);
        return new(test.Session, participation, entries, hasFreeEntries: true, play ?? (_ => { }));
    }
}
