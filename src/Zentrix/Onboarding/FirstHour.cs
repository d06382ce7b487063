using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Onboarding;

/// <summary>
/// The onboarding: welcome pages, first game, profile, prize, real tournaments. The server stores the current step, so an interrupted
/// onboarding continues there.
/// </summary>
public sealed class FirstHour : BaseDisposable
{
    const string WelcomeScreenSave = "WELCOME_SCREEN_SAVE";
    const string OnboardingStepSave = "ONBOARDING_STEP_SAVE";

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly RewardFlights _flights;
    readonly NotificationPermission _permission;
    readonly PlayerLeaderboards _leaderboards;
    readonly FirstGame _game;

    public FirstHour(
        Session session, PlayerProfile profile, PlayerProgress progress, RewardFlights flights, NotificationPermission permission,
        PlayerTournaments tournaments, PlayerLeaderboards leaderboards)
    {
        (_session, _profile, _flights, _permission, _leaderboards) = (session, profile, flights, permission, leaderboards);
        _game = Own(new FirstGame(session, profile, progress, tournaments.Games));
        // The server notices a finished game by itself, even if the program ended before it could save the step.
        var known = FindStep(session.Player.TutorialStep.Value);
        if (Step < known) Step = known;
    }

    /// <summary>Opens the sign-in for players who already have an account, which replaces the new guest account.</summary>
    public required Action SignIn { get; init; }

    /// <summary>Opens a game's tournaments in the menu, and returns the first of them, if there is any.</summary>
    public required Func<GameType, Node?> ShowTournaments { get; init; }

    FirstHourStep Step
    {
        get => _session.Storage.Load(OnboardingStepSave, FirstHourStep.TutorialGame);
        set => _session.Storage.Save(OnboardingStepSave, value);
    }

    /// <summary>Completes when the onboarding is finished.</summary>
    public async Task ShowAsync()
    {
        await WelcomeAsync();
        if (Step == FirstHourStep.TutorialGame)
        {
            await PlayAsync();
            // The game counts for a challenge, so update the leaderboards.
            _ = _leaderboards.UpdateAsync();
            Step = FirstHourStep.Register;
        }
        if (Step == FirstHourStep.Register)
        {
            await Keep(_session.Open(new CreateProfileScreen(_session, _profile)).Closed);
            await ShowResultAsync();
        }
        if (Step == FirstHourStep.ShowTutorialGameResults) await ShowResultAsync();
        if (Step == FirstHourStep.ShowPlayRealGames)
        {
            await ShowRealGamesAsync();
            Step = FirstHourStep.Completed;
        }
        _session.Player.TutorialStep.Value = TutorialStep.Completed;
    }

    async Task WelcomeAsync()
    {
        if (_session.Storage.Load(WelcomeScreenSave, 0) == 1) return;
        await Keep(_session.Open(new WelcomeScreen(_session.Analytics, _permission, SignIn)).Closed);
        _session.Storage.Save(WelcomeScreenSave, 1);
    }

    /// <summary>Offers the games until one was played.</summary>
    async Task PlayAsync()
    {
        if (await _game.TryFinishAsync()) return;
        while (_game.Choice is { Count: > 0 } games)
        {
            if (await Keep(_session.Open(new SelectGameScreen(games)).Answer) is not { } game) continue;
            _session.Analytics.TutorialStep("meta_select_game");
            if (await _game.PlayAsync(game)) return;
        }
    }

    /// <summary>The prize is already credited, so complete the step first: leaving now only skips the animation.</summary>
    async Task ShowResultAsync()
    {
        Step = FirstHourStep.ShowPlayRealGames;
        if (await _game.FindResultAsync() is not { } result) return;
        await Keep(_session.Open(new FirstGameResultScreen(_session, _flights, _game.Game?.Type ?? GameType.None, result)).Closed);
        _session.Analytics.TutorialStep("meta_tour_over_close");
    }

    async Task ShowRealGamesAsync()
    {
        if (_game.Game is not { } game || ShowTournaments(game.Type) is not { } first) return;
        await Keep(_session.Open(new RealGamesScreen(first)).Closed);
        _session.Analytics.TutorialStep("meta_real_tournaments");
    }

    static FirstHourStep FindStep(TutorialStep known) => known switch
    {
        TutorialStep.TutorialGame => FirstHourStep.TutorialGame,
        TutorialStep.Register => FirstHourStep.Register,
        TutorialStep.FakeGames or TutorialStep.WithdrawTutorial or TutorialStep.RealGame => FirstHourStep.ShowPlayRealGames,
        _ => FirstHourStep.Completed,
    };
}
