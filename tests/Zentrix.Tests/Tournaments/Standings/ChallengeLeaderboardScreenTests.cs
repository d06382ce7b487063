/*
 * Checks the leaderboard screen of a challenge: which tournament its play button offers, when the
 * offer ends, and how the screen looks in different languages. Open builds the screen over a
 * TestSession with a fixed player and the shared Entries, while a test supplies the challenge and
 * the play command. The screen reports a choice through that command, so a test subscribes to it
 * before tapping.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Tournaments.Standings;

public sealed class ChallengeLeaderboardScreenTests
{
    /// <summary>
    /// The cheapest cash entry is Duel at 0.5 and the cheapest gem entry is Sunrise Cup at 20.
    /// "Other game" costs less in both currencies, but is for Match3, so it catches a choice made
    /// by price alone.
    /// </summary>
    static readonly TournamentInfoData[] Entries =
    [
        new() { MultipassData = Rooms.Tournament("Free"), IsAdsEntry = true },
        new() { MultipassData = Rooms.Tournament("Golden Crown"), HardEntryFee = 3 },
        new() { MultipassData = Rooms.Tournament("Duel"), HardEntryFee = 0.5 },
        new() { MultipassData = Rooms.Tournament("Other game", game: GameType.Match3), HardEntryFee = 0.1, GemsEntryFee = 1 },
        new() { MultipassData = Rooms.Tournament("Gem Rush"), GemsEntryFee = 50 },
        new() { MultipassData = Rooms.Tournament("Sunrise Cup"), GemsEntryFee = 20 },
    ];

    [Theory]
    [InlineData(ChallengeType.HardLeague, "Duel")]
    [InlineData(ChallengeType.GemsLeague, "Sunrise Cup")]
    public void It_offers_the_cheapest_game_that_counts_until_the_time_is_up(ChallengeType type, string expected)
    {
        using var page = new TestSession();
        var played = "";
        var play = new ObservableCommand<TournamentInfoData>();
        play.Subscribe(entry => played = entry.MultipassData.name);
        using var screen = Open(page, Rooms.Challenge(type, players: 3, ownPlace: 0, left: TimeSpan.FromSeconds(3)), play);
        // Looked up while only the first screen is open, so it is certain to be that screen's
        // button.
        var button = page.Root.Find<PlayNewTournamentWidgetView>()!.PlayButton;
        // Five seconds outlast the three that the challenge had left, so the offer must be gone.
        page.Game.Run(5);
        Assert.False(button.Node.Active);

        // The first screen stays open, but its button is inactive by now, so the tap on "Play" is
        // meant for this one.
        using var later = Open(page, Rooms.Challenge(type, players: 3, ownPlace: 0, left: TimeSpan.FromHours(1)), play);
        page.Game.Run(0.5);
        page.Tap("Play");
        Assert.Equal(expected, played);
    }

    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        // The four cases cover a long list with the player in the middle, a short one with the
        // player last, a challenge that ended 30 hours ago, and one without players that has 36
        // seconds left.
        Save("cash", ChallengeType.HardLeague, players: 120, ownPlace: 57, hours: 53);
        Save("gems", ChallengeType.GemsLeague, players: 3, ownPlace: 2, hours: 3.2);
        Save("ended", ChallengeType.GemsLeague, players: 14, ownPlace: 1, hours: -30);
        Save("empty", ChallengeType.GemsLeague, players: 0, ownPlace: 0, hours: 0.01);

        void Save(string name, ChallengeType type, int players, int ownPlace, double hours)
        {
            using var page = new TestSession();
            // The language is global, so it is set for each picture before the screen is built
            // with its texts.
            Translations.Language = language;
            using var screen = Open(page, Rooms.Challenge(type, players, ownPlace, TimeSpan.FromHours(hours)), new());
            page.Save($"challenge-{name}-{language}");
            // The help is pictured only for challenges with players, which makes seven pictures
            // per language: two for three of the cases and one for "empty".
            if (players == 0) return;
            page.Game.Tap(page.Root.Find<ChallengeLeaderboardScreenView>()!.HowToPlayButton);
            page.Save($"challenge-{name}-help-{language}");
        }
    }

    /// <summary>
    /// Builds the screen entity directly, with no menu around it. The caller disposes it, and does
    /// so before the session because of the order of the using declarations.
    /// </summary>
    static ChallengeLeaderboardScreenEntity Open(
        TestSession page, LeaderboardParticipationData challenge, ObservableCommand<TournamentInfoData> play) => new(new()
        {
            ViewTemplate = page.UiBuilderCtx.ContentStorage.UIViews.ChallengeLeaderboardScreenView,
            LeaderboardParticipationData = challenge,
            PlayerName = new ObservableValue<string?>("Maria Silva"),
            PlayerAvatarImage = new ObservableValue<string?>(Rooms.Avatar(26)),
            ActiveTournamentsInfo = new ObservableList<TournamentInfoData>(Entries),
            PlayTournamentGameCommand = play,
            UiBuilderCtx = page.UiBuilderCtx,
        });
}
