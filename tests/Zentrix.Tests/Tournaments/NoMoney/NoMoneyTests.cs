using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Wallet;
using Velkor.Zentrix.Startup.Channels;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.NoMoney;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Tournaments.NoMoney;

public sealed class NoMoneyTests
{
    const string PlayFree = "Play this one free";
    const string Later = "Come back a little later";
    const string Gems = "Not enough gems";

    /// <summary>Three refusals in a row of an entry for 3 tokens and 20 gems.</summary>
    [Theory]
    [InlineData(0, 20, true, true, PlayFree, PlayFree, PlayFree)]
    [InlineData(0, 20, true, false, Later, Later, Later)]
    [InlineData(0, 20, false, true, Later, Later, Later)]
    [InlineData(3, 0, true, true, Gems, Gems, Gems)]
    [InlineData(0, 0, true, true, PlayFree, Gems, PlayFree)]
    public void A_player_hears_what_is_missing_and_where_to_go_on(
        double tokens, uint gems, bool isFreeEntryOpen, bool areFreeEntriesShown, params string[] expected)
    {
        using var page = new TestSession();
        using var refusals = new Refusals(page, tokens, gems, new() { IsAdsTournamentsVisible = areFreeEntriesShown, ActiveParticipationsLimit = -1 });
        Assert.Equal(expected, expected.Select(_ => refusals.Next(isFreeEntryOpen)));
    }

    [Theory]
    [InlineData(-1, "Lucky Coin", "")]
    [InlineData(2, "Lucky Coin", "")]
    [InlineData(1, "", "Your games are still running")]
    public void The_free_entry_is_played_unless_too_many_games_are_running(int limit, string played, string told)
    {
        using var page = new TestSession();
        using var refusals = new Refusals(page, 0, 20, new() { IsAdsTournamentsVisible = true, ActiveParticipationsLimit = limit });
        refusals.Next(isFreeEntryOpen: true);
        page.Game.Run(0.5);

        page.Tap("Play free");
        page.Game.Run(0.5);

        Assert.Equal(played, refusals.Played);
        Assert.Equal(told, refusals.Shown);
        if (told == "") return;
        page.Tap("Got it");
        page.Game.Frame();
        Assert.Equal("", refusals.Shown);
    }

    sealed class Refusals : IDisposable
    {
        readonly TestSession _page;
        readonly TournamentChannels _tournaments = new();
        readonly NoMoneyRouter _router;

        public Refusals(TestSession page, double tokens, uint gems, TournamentGroupConfig config)
        {
            _page = page;
            var balance = new BalanceData();
            balance.Set(new() { soft_balance = gems, withdrawable_hard_balance = tokens });
            var player = new ProfileData
            {
                avatarImage = new(),
                firstSessionProcessed = new(),
                BalanceData = balance,
                hapticsDisabled = new(),
                soundsDisabled = new(),
            };
            player.AllTournamentsCtx.AllTournaments.Add(new() { MultipassData = Rooms.Tournament(), IsAdsEntry = true });
            var room = Rooms.Room(Rooms.Tournament(), played: 1, ownPlace: 1);
            player.AllTournamentsCtx.TournamentsParticipations.Add(room.id, room);
            _tournaments.startNewTournamentParticipationCommand.Subscribe(entry => Played += entry.MultipassData.name);
            _router = new(new()
            {
                profileData = player,
                tournaments = _tournaments,
                tournamentGroupConfig = new ObservableValue<TournamentGroupConfig>(config),
                lastPlayTournamentData = new(),
                UiBuilderCtx = page.UiBuilderCtx,
                NavigationCtx = page.Navigation,
            });
        }

        public string Played { get; private set; } = "";

        /// <summary>The title of the popup on top.</summary>
        public string Shown => _page.UiBuilderCtx.UiRoot.FindAll<Label>().FirstOrDefault()?.Text ?? "";

        /// <summary>Refuses an entry, and tells what the player then sees in place of the last popup.</summary>
        public string Next(bool isFreeEntryOpen)
        {
            foreach (var popup in _page.UiBuilderCtx.MainScreensRoot.Children) popup.Destroy();
            _page.Game.Frame();
            var entry = new TournamentInfoData { MultipassData = Rooms.Tournament("Golden Crown"), HardEntryFee = 3, GemsEntryFee = 20 };
            _tournaments.showNoMoneyScreenCommand.Execute(new(isFreeEntryOpen, "combined_main", entry));
            _page.Game.Frame();
            return Shown;
        }

        public void Dispose() => _router.Dispose();
    }
}
