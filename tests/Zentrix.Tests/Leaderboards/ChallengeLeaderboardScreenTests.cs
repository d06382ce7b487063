/*
 * Tests the ranking screen of a challenge: which tournament its play button starts, when that
 * button goes away, and how the ranking and its help look in each language. Tests go through Open,
 * which shows a screen made by Create from a sample challenge and the shared list of entries.
 */
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Leaderboards;

public sealed class ChallengeLeaderboardScreenTests
{
    /// <summary>
    /// Each currency has one right answer. For cash, Duel at 0.5 beats Golden Crown at 3; for gems,
    /// Sunrise Cup at 20 beats Gem Rush at 50. The Match3 entry is cheaper in both, at 0.1 and 1,
    /// so choosing it would show that the game is ignored; choosing Free would show that free
    /// entries count.
    /// </summary>
    static readonly TournamentEntry[] Entries =
    [
        new() { Tournament = TestRooms.Tournament("Free"), IsFree = true },
        new() { Tournament = TestRooms.Tournament("Golden Crown"), Cash = 3 },
        new() { Tournament = TestRooms.Tournament("Duel"), Cash = 0.5 },
        new() { Tournament = TestRooms.Tournament("Other game", game: GameType.Match3), Cash = 0.1, Gems = 1 },
        new() { Tournament = TestRooms.Tournament("Gem Rush"), Gems = 50 },
        new() { Tournament = TestRooms.Tournament("Sunrise Cup"), Gems = 20 },
    ];

    [Theory]
    [InlineData(PrizeCurrency.Cash, "Duel")]
    [InlineData(PrizeCurrency.Gems, "Sunrise Cup")]
    public void The_play_button_uses_the_cheapest_entry_that_counts_and_disappears_at_the_end(PrizeCurrency type, string expected)
    {
        using var test = new TestSession();
        var played = "";
        // The challenge ends after 3 seconds: the button is there after 1 second and gone after 5.
        Open(test, TestRooms.Challenge(type, players: 3, ownPlace: 0, left: TimeSpan.FromSeconds(3)));
        test.Game.Run(1);
        Assert.True(test.Game.Sees("Play"));
        test.Game.Run(4);
        Assert.False(test.Game.Sees("Play"));

        // A second challenge with an hour left, so that the button stays long enough to be tapped.
        Open(test, TestRooms.Challenge(type, players: 3, ownPlace: 0, left: TimeSpan.FromHours(1)), entry => played = entry.Tournament.Name);
        test.Game.Run(0.5);
        test.Tap("Play");
        Assert.Equal(expected, played);
    }

    [Theory, InEveryLanguage]
    public void The_ranking_and_its_help_show_no_untranslated_terms(string language)
    {
        Save("cash", PrizeCurrency.Cash, players: 120, ownPlace: 57, hours: 53);
        Save("gems", PrizeCurrency.Gems, players: 3, ownPlace: 2, hours: 3.2);
        // Negative hours put the end in the past, here 30 hours ago.
        Save("ended", PrizeCurrency.Gems, players: 14, ownPlace: 1, hours: -30);
        // 0.01 hours are 36 seconds, which shows a very short remaining time together with an
        // empty ranking.
        Save("empty", PrizeCurrency.Gems, players: 0, ownPlace: 0, hours: 0.01);

        void Save(string name, PrizeCurrency type, int players, int ownPlace, double hours)
        {
            // Each picture gets its own session, so no screen from the one before lies beneath it.
            using var test = new TestSession();
            // Set before the screen is created, so that its texts are made in this language.
            Translations.Language = language;
            var screen = Open(test, TestRooms.Challenge(type, players, ownPlace, TimeSpan.FromHours(hours)));
            test.SaveScreenshot($"challenge-{name}-{language}");
            // For the empty ranking only the screen itself is pictured, not its help.
            if (players == 0) return;
            test.Game.Tap(screen.Node.FindAll<Button>().First(button => button.Node.Name == "help"));
            test.SaveScreenshot($"challenge-{name}-help-{language}");
        }
    }

    static ChallengeHelpScreen ExampleOfHelp() => new(new() { Id = "", Type = LeaderboardType.Medals, PrizeCurrency = PrizeCurrency.Gems });

    static ChallengeLeaderboardScreen Example(TestSession test) => Create(test, TestRooms.Challenge(PrizeCurrency.Cash, 30, 4, TimeSpan.FromHours(50)));

    static ChallengeLeaderboardScreen Open(TestSession test, LeaderboardPeriod challenge, Action<TournamentEntry>? play = null) =>
        test.Session.Open(Create(test, challenge, play));

    static ChallengeLeaderboardScreen Create(TestSession test, LeaderboardPeriod challenge, Action<TournamentEntry>? play = null)
    {
        // The player needs a name before the screen is built, because the ranking can show the own
        // row.
        TestRooms.Name(test.Session.Player);
        return new(test.Session, challenge, Entries, play ?? (_ => { }));
    }
}
