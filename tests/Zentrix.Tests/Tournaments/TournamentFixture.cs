using Velkor.Engine;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Tournaments;

/// <summary>The player's tournaments in one run of the program, with real games and popups.</summary>
sealed class TournamentFixture : IDisposable
{
    readonly OnlineGame _online;
    readonly TestSession _test;
    readonly Configuration _configuration;
    readonly PlayerProfile _profile;
    Task _playing = Task.CompletedTask;

    /// <param name="player">A player of an earlier run; by default, a new guest.</param>
    public TournamentFixture(OnlineGame online, AuthenticationData? player = null)
    {
        _online = online;
        _test = new(online, player);
        var session = _test.Session;
        _configuration = _test.NewConfiguration();
        _profile = session.Own(new PlayerProfile(session, _configuration));
        var ads = session.Own(new AdSequenceRunner(session, session.Own(new AdService(_test.Services))));
        Progress = session.Own(new PlayerProgress(session, _profile));
        Tournaments = session.Own(new PlayerTournaments(
            session, _configuration, session.Own(new LocationGate(session)), _profile, Progress, ads));
        session.Own(Tournaments.EntryUnaffordable.Subscribe(entry => Unaffordable = entry));
        session.Own(Tournaments.ResultRequested.Subscribe(result => Result = result));
        session.Own(Tournaments.GameFinished.Subscribe(() => GamesFinished++));
    }

    public PlayerProgress Progress { get; }

    public PlayerTournaments Tournaments { get; }

    public Session Session => _test.Session;

    public AuthenticationData Player => _test.Services.Identity.Value!;

    public Participation? Result { get; private set; }

    /// <summary>The entry that the player last couldn't afford.</summary>
    public TournamentEntry? Unaffordable { get; private set; }

    /// <summary>The number of games with a final score in this run, submitted or not.</summary>
    public int GamesFinished { get; private set; }

    public IEnumerable<Participation> Played => Tournaments.Participations.Values;

    /// <summary>The game that the player sees.</summary>
    public GameHost? Game => App.Scenes.Root.Find<GameHost>();

    public bool IsAskedToRetry => _test.Game.Sees("Try again");

    /// <summary>True if no game is in progress, and the loading screen is hidden.</summary>
    public bool IsInMenu => _playing.IsCompleted && !_test.Loading.IsVisible;

    /// <summary>Whether the player could press something in the menu.</summary>
    public bool IsMenuOpen => Game is null && !_test.Loading.IsVisible && !_test.InputBlock.Active;

    /// <summary>The balance that the wallet shows, and the one on the server.</summary>
    public (uint Shown, uint Held) Gems => (
        _test.Session.Wallet.Gems.Value,
        _online.Await(PlayerProfile.FetchAsync(_test.Services.Server)).Items.Balance!.SoftBalance);

    /// <summary>Loads everything, until it is complete or the player is asked to retry.</summary>
    public TournamentFixture Open()
    {
        var loading = LoadAsync();
        _online.WaitUntil(() => loading.IsCompleted && Tournaments.Entries.Any(entry => entry.Tournament.Id == "golden-crown") || IsAskedToRetry);
        return this;
    }

    public TournamentEntry Entry(string tournament, EntryTheme theme) =>
        Tournaments.Entries.Single(entry => entry.Tournament.Id == tournament && entry.Theme == theme);

    public void Start(TournamentEntry entry)
    {
        Result = null;
        var playing = Tournaments.PlayAsync(entry);
        if (_playing.IsCompleted) _playing = playing;
    }

    /// <summary>Makes the score final; the game hasn't shown its end yet.</summary>
    public void FinalizeScore(uint score)
    {
        // The server rejects scores that are impossible in so short a time.
        _online.Game.Time.Advance(60);
        Game!.EndTutorial();
        Game.AddPoints(score);
        Game.FinalizeScore();
    }

    /// <summary>Ends the round, but doesn't submit its score yet.</summary>
    public void EndRound(uint score)
    {
        FinalizeScore(score);
        Game!.End();
        _online.WaitUntil(() => Sees("Submit score"));
        _online.Game.Run(1);
    }

    public bool Sees(string text) => _test.Game.Sees(text);

    public void Tap(string text)
    {
        // After a slow response, the loading indicator still covers the screen for a moment.
        _online.Game.Run(1);
        _test.Tap(text);
        _online.Game.Run(0.1);
    }

    public void Dispose()
    {
        _test.Dispose();
        // The screens are destroyed at the end of the frame.
        _online.Game.Frame();
    }

    async Task LoadAsync()
    {
        var session = _test.Session;
        await session.LoadAsync(_configuration.LoadAsync);
        await session.LoadAsync(_profile.LoadAsync);
        await session.LoadAsync(Tournaments.SettleLastAsync);
        await session.LoadAsync(Tournaments.LoadAsync);
    }
}
