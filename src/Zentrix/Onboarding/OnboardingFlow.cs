using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Onboarding;

/// <summary>
/// The onboarding: welcome pages, first game, profile, prize, real tournaments. The current step is stored on the server, so that an
/// interrupted onboarding continues there.
/// </summary>
public sealed class OnboardingFlow : BaseDisposable
{
    const string WelcomeScreenSave = "WELCOME_SCREEN_SAVE";
    const string OnboardingStepSave = "ONBOARDING_STEP_SAVE";

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly RewardFlights _flights;
    readonly NotificationPermission _permission;
    readonly PlayerLeaderboards _leaderboards;
    readonly OnboardingGame _game;

    public OnboardingFlow(
        Session session, PlayerProfile profile, PlayerProgress progress, RewardFlights flights, NotificationPermission permission,
        PlayerTournaments tournaments, PlayerLeaderboards leaderboards)
    {
        (_session, _profile, _flights, _permission, _leaderboards) = (session, profile, flights, permission, leaderboards);
        _game = Own(new OnboardingGame(session, profile, progress, tournaments.Games));
        // The server detects a finished game itself, even if the program ended before it could save the step.
        var serverStep = FindStep(session.Player.OnboardingStatus.Value);
        if (Step < serverStep) Step = serverStep;
    }

    /// <summary>Opens the sign-in for players who already have an account, which replaces the new guest account.</summary>
    public required Action SignIn { get; init; }

    /// <summary>Opens a game's tournaments in the menu, and returns the first of them, if there is any.</summary>
    public required Func<GameType, Node?> ShowTournaments { get; init; }

    OnboardingStep Step
    {
        get => _session.Storage.Load(OnboardingStepSave, OnboardingStep.TutorialGame);
        set => _session.Storage.Save(OnboardingStepSave, value);
    }

    /// <summary>Completes when the onboarding is finished.</summary>
    public async Task ShowAsync()
    {
        await WelcomeAsync();
        if (Step == OnboardingStep.TutorialGame)
        {
            await PlayAsync();
            // The game counts for a challenge, so update the leaderboards.
            _ = _leaderboards.UpdateAsync();
            Step = OnboardingStep.Register;
        }
        if (Step == OnboardingStep.Register)
        {
            await WhileAlive(_session.Open(new CreateProfileScreen(_session, _profile)).Closed);
            await ShowResultAsync();
        }
        if (Step == OnboardingStep.ShowTutorialGameResults) await ShowResultAsync();
        if (Step == OnboardingStep.ShowPlayRealGames)
        {
            await ShowRealGamesAsync();
            Step = OnboardingStep.Completed;
        }
        _session.Player.OnboardingStatus.Value = ServerOnboardingStatus.Completed;
    }

    async Task WelcomeAsync()
    {
        if (_session.Storage.Load(WelcomeScreenSave, 0) == 1) return;
        await WhileAlive(_session.Open(new WelcomeScreen(_session.Analytics, _permission, SignIn)).Closed);
        _session.Storage.Save(WelcomeScreenSave, 1);
    }

    /// <summary>Offers the games until the player has played one.</summary>
    async Task PlayAsync()
    {
        if (await _game.TryFinishAsync()) return;
        while (_game.Choices is { Count: > 0 } games)
        {
            if (await WhileAlive(_session.Open(new SelectGameScreen(games)).Answer) is not { } game) continue;
            _session.Analytics.TutorialStep("meta_select_game");
            if (await _game.PlayAsync(game)) return;
        }
    }

    /// <summary>
    /// Completes the step first, because the prize is already credited. If the player leaves now, they only miss the animation.
    /// </summary>
    async Task ShowResultAsync()
    {
        Step = OnboardingStep.ShowPlayRealGames;
        if (await _game.FindResultAsync() is not { } result) return;
        await WhileAlive(_session.Open(new OnboardingGameResultScreen(_session, _flights, _game.Game?.Type ?? GameType.None, result)).Closed);
        _session.Analytics.TutorialStep("meta_tour_over_close");
    }

    async Task ShowRealGamesAsync()
    {
        if (_game.Game is not { } game || ShowTournaments(game.Type) is not { } first) return;
        await WhileAlive(_session.Open(new RealGamesScreen(first)).Closed);
        _session.Analytics.TutorialStep("meta_real_tournaments");
    }

    static OnboardingStep FindStep(ServerOnboardingStatus status) => status switch
    {
        ServerOnboardingStatus.TutorialGame => OnboardingStep.TutorialGame,
        ServerOnboardingStatus.Register => OnboardingStep.Register,
        ServerOnboardingStatus.FakeGames or ServerOnboardingStatus.WithdrawTutorial or ServerOnboardingStatus.RealGame => OnboardingStep.ShowPlayRealGames,
        _ => OnboardingStep.Completed,
    };
}
