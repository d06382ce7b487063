/*
 * Checks the screen that shows a tournament room's standings: the player's row, the fanfare, the
 * ways out, the offer to play again and the look in several languages. The nested Screen builds
 * the entity with its commands and records in Log what the entity asks of the rest of the program.
 * A test creates a TestSession, opens a Screen on a room, moves time with page.Game and then reads
 * nodes or the log. Both are disposed at the end of a test, the Screen first.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Sounds;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Results;
using Velkor.Zentrix.Tournaments.Standings;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Tournaments.Standings;

public sealed class TournamentLeaderboardScreenTests
{
    [Fact]
    public void The_players_row_never_leaves_the_sight()
    {
        using var page = new TestSession();
        // Place 20 of 25 starts below the visible part of the list, which is what makes the row
        // stick to the bottom edge.
        using var screen = new Screen(page, Rooms.Room(Rooms.Tournament(size: 30), played: 25, ownPlace: 20));
        var (list, row) = (page.Root.Find<LeaderboardListView>()!.List, page.Root.Find<UnconcealedScrollItem>()!.Node);
        page.Game.Run(1);
        Assert.Equal(list.Node.ScreenRect.Bottom, row.ScreenRect.Bottom, 1f);

        // Indexes are zero-based, so 19 is the player's own place 20. With its real position in
        // view, the row must sit exactly there.
        list.Center(19, smoothly: false);
        // One frame is enough, because the list jumps instead of scrolling smoothly.
        page.Game.Frame();
        Assert.Equal(list.Node.ScreenRect.Center.Y, row.ScreenRect.Center.Y, 1f);

        // Index 29 is the last of the 30 places. The player's place is now above the visible part,
        // so the row sticks to the top edge.
        list.Center(29, smoothly: false);
        page.Game.Frame();
        Assert.Equal(list.Node.ScreenRect.Top, row.ScreenRect.Top, 1f);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(4, false)]
    public void A_fanfare_greets_the_first_three(int place, bool expected)
    {
        using var page = new TestSession();
        using var screen = new Screen(page, Rooms.Room(Rooms.Tournament(), 10, place, TournamentParticipationState.Claimed));
        // Counts the voices instead of looking for one, so a fanfare played twice would fail too.
        Assert.Equal(expected ? 1 : 0, App.Sounds.Played.Count(voice => voice.Clip == Clips.Fanfare));
    }

    [Theory]
    [InlineData("close", "menu goes on")]
    [InlineData("Play again", "plays")]
    [InlineData("elsewhere", "")]
    public void Closing_goes_on_with_the_menu_unless_the_player_is_on_the_way_elsewhere(string way, string expected)
    {
        using var page = new TestSession();
        var room = Rooms.Room(Rooms.Tournament(), played: 10, ownPlace: 2, TournamentParticipationState.Claimed);
        using var screen = new Screen(page, room, new TournamentInfoData { MultipassData = room.tournament, HardEntryFee = 1 });
        page.Game.Run(0.5);

        // This command closes the results from outside the screen, as when the player is already
        // being led somewhere else. Neither of the screen's own commands may run then, hence the
        // empty log.
        if (way == "elsewhere") page.Navigation.CloseTournamentsResults.Execute();
        else if (way == "close") page.Game.Tap(page.Root.Find<TournamentLeaderboardScreenView>()!.CloseButton);
        else page.Tap(way);
        // Closed screens leave the tree at the end of a frame, so the check for an empty root
        // needs this one.
        page.Game.Frame();

        // The log is compared as a whole: playing again must not also tell the menu to go on.
        Assert.Equal(expected, screen.Log);
        Assert.Empty(page.UiBuilderCtx.MainScreensRoot.Children);
    }

    /// <summary>
    /// The cases are an open entry, one locked by the player's level, and one whose timer opens it
    /// in three seconds.
    /// </summary>
    [Theory]
    [InlineData(false, 0, "Play again")]
    [InlineData(true, 0, "Close")]
    [InlineData(false, 3, "Close")]
    public void An_entry_is_offered_once_it_is_open(bool isLocked, int opensIn, string expected)
    {
        using var page = new TestSession();
        var room = Rooms.Room(Rooms.Tournament(), played: 10, ownPlace: 2, TournamentParticipationState.Claimed);
        var entry = new TournamentInfoData
        {
            MultipassData = room.tournament,
            IsAdsEntry = true,
            EntryTimerData = new(App.Clock.UtcNow.ToUnixTimeSeconds() + opensIn),
        };
        entry.IsLockedByPlayerLevel.Value = isLocked;
        using var screen = new Screen(page, room, entry);
        Assert.Equal(expected, Offer());

        // Five seconds pass the three of the timer, so only the lock can still hold the offer
        // back.
        page.Game.Run(5);
        Assert.Equal(isLocked ? "Close" : "Play again", Offer());

        // Answers from the state of the play button: "Close" stands for an inactive button and
        // isn't read from the screen.
        string Offer() => page.Root.Find<PlayNewTournamentWidgetView>()!.PlayButton.Node.Active ? "Play again" : "Close";
    }

    [Fact]
    public void Who_sees_no_free_entries_is_offered_no_paid_one_instead()
    {
        using var page = new TestSession();
        var room = Rooms.Room(Rooms.Tournament(), played: 10, ownPlace: 2, TournamentParticipationState.Claimed);
        // Both entries are for the same tournament, so a paid one is at hand when the free one
        // gets hidden. The screen must not fall back to it.
        using var screen = new Screen(
            page, room, new() { MultipassData = room.tournament, IsAdsEntry = true }, new() { MultipassData = room.tournament, HardEntryFee = 1 });
        var offer = page.Root.Find<PlayNewTournamentWidgetView>()!.PlayButton.Node;
        Assert.True(offer.Active);

        // The group changes while the screen is open, so the offer has to follow the observable
        // and not just its first value.
        screen.Group.Value = new() { IsAdsTournamentsVisible = false };
        page.Game.Run(1.5);
        Assert.False(offer.Active);
    }

    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        var tournament = Rooms.Tournament();
        Save("waiting", Rooms.Room(tournament, played: 3, ownPlace: 2));
        Save("won", Rooms.Room(tournament, 10, 1, TournamentParticipationState.Claimed));
        Save("third", Rooms.Room(tournament, 10, 3, TournamentParticipationState.Claimed));
        Save("gems", Rooms.Room(tournament, 10, 6, TournamentParticipationState.Claimed));
        Save("nothing", Rooms.Room(tournament, 10, 9, TournamentParticipationState.Results));

        void Save(string name, MultipassTournamentParticipationData room)
        {
            using var page = new TestSession();
            Translations.Language = language;
            // The entry varies the price on the button: cash, cash with gems, or free. The last
            // case, for "waiting" and "gems", opens in 3905 seconds, which is 1 hour, 5 minutes
            // and 5 seconds.
            using var screen = new Screen(page, room, name switch
            {
                "won" => new TournamentInfoData { MultipassData = tournament, HardEntryFee = 1.5 },
                "third" => new() { MultipassData = tournament, HardEntryFee = 12, GemsEntryFee = 1200 },
                "nothing" => new() { MultipassData = tournament, IsAdsEntry = true },
                _ => new() { MultipassData = tournament, IsAdsEntry = true, EntryTimerData = new(App.Clock.UtcNow.ToUnixTimeSeconds() + 3905) },
            });
            page.Save($"tournament-{name}-help-{language}");
            // Only the running room is pictured again after its help has been dismissed.
            if (name == "waiting")
            {
                page.Tap(LocalizationTool.GetTranslation("Universal.Understood")!);
                page.Save($"tournament-{name}-{language}");
            }
        }
    }

    /// <summary>
    /// Holds the entity under test together with the commands that it calls, so that a test can see
    /// the outcome as text.
    /// </summary>
    sealed class Screen : IDisposable
    {
        readonly TournamentLeaderboardScreenEntity _entity;

        public Screen(TestSession page, MultipassTournamentParticipationData room, params TournamentInfoData[] entries)
        {
            var (play, close) = (new ObservableCommand<TournamentInfoData>(), new ObservableCommand());
            // Both commands append to one string, so a repeated call or a call of both would be
            // visible.
            play.Subscribe(_ => Log += "plays");
            close.Subscribe(() => Log += "menu goes on");
            _entity = new(new()
            {
                ViewTemplate = page.UiBuilderCtx.ContentStorage.UIViews.TournamentLeaderboardScreenView,
                Data = room,
                TournamentGroupConfig = Group,
                ActiveTournamentsInfo = new ObservableList<TournamentInfoData>(entries),
                PlayTournamentGameCommand = play,
                PlayerName = new ObservableValue<string?>("Maria Silva"),
                PlayerAvatarImage = new ObservableValue<string?>(Rooms.Avatar(26)),
                TournamentResultsCloseCommand = close,
                TryPromptUserForPushNotifications = new(),
                Active = new(),
                RemoteKeyValueStorage = page.Storage,
                UiBuilderCtx = page.UiBuilderCtx,
                NavigationCtx = page.Navigation,
            });
        }

        /// <summary>
        /// Its initializer runs before the constructor's body, which already passes it to the
        /// entity. Tests replace the value to change the group under an open screen.
        /// </summary>
        public ObservableValue<TournamentGroupConfig> Group { get; } = new(new() { IsAdsTournamentsVisible = true });

        /// <summary>What the screen asked others for.</summary>
        public string Log { get; private set; } = "";

        public void Dispose() => _entity.Dispose();
    }
}
