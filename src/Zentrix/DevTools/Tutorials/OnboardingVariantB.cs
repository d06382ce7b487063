/*
 * Guides a player through the onboarding in steps that survive a restart. ShowAsync checks the
 * saved step before each stage, so it resumes where the player stopped and does nothing once
 * completed. PlayTournamentAsync runs both tournament stages: it advances the saved step and waits
 * for a result to be closed.
 */
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>Variant B of the onboarding, which starts with a game of Blocks and includes two tournaments.</summary>
sealed class OnboardingVariantB(
    Session session, PlayerProfile profile, RewardFlights flights, OnboardingGame game, PlayerTournaments tournaments,
    DailyBonus bonus, LevelRoad road, TutorialNavigation navigation) : BaseDisposable
{
    const string OnboardingBVariantStepSave = "OnboardingBVariantStepSave";

    /// <summary>
    /// These values are saved and compared by size, so their numbers and order must stay. A saved
    /// Register or ShowTutorialGameResults enters the first stage but skips its game.
    /// </summary>
    enum Step : byte
    {
        TutorialGame = 0,
        Register = 1,
        ShowTutorialGameResults = 2,
        PlaySecondTournament = 3,
        PlayThirdTournament = 4,
        SelectGame = 5,
        Completed = 6,
    }

    Step Current
    {
        get => session.Storage.Load(OnboardingBVariantStepSave, Step.TutorialGame);
        set => session.Storage.Save(OnboardingBVariantStepSave, value);
    }

    public async Task ShowAsync()
    {
        if (Current < Step.PlaySecondTournament)
        {
            if (Current == Step.TutorialGame && !await game.PlayAsync(GameType.Blocks)) return;
            // Saved before the screens that follow, so a restart during them goes on to the second
            // tournament.
            Current = Step.PlaySecondTournament;
            await WhileAlive(session.Open(new CreateProfileScreen(session, profile)).Closed);
            if (await game.FindResultAsync() is { } result)
                await WhileAlive(session.Open(new OnboardingGameResultScreen(session, flights, GameType.Blocks, result)).Closed);
        }
        if (Current == Step.PlaySecondTournament)
        {
            await WhileAlive(bonus.ShowIfNewAsync());
            tournaments.AreAdsSkipped = true;
            await PlayTournamentAsync(Step.PlayThirdTournament);
            tournaments.AreAdsSkipped = false;
        }
        if (Current == Step.PlayThirdTournament) await PlayTournamentAsync(Step.SelectGame);
        if (Current != Step.SelectGame) return;
        await WhileAlive(road.ShowNewLevelAsync());
        // Without a choice the step stays at SelectGame, and the next run asks again.
        if (await WhileAlive(session.Open(new SelectGameScreen(game.Choices)).Answer) is not { } chosen) return;
        navigation.ShowTournaments(chosen);
        Current = Step.Completed;
    }

    /// <summary>Completes when the player has seen the result of one more tournament.</summary>
    async Task PlayTournamentAsync(Step next)
    {
        // Several results may close while this waits, so TrySetResult is used; a second SetResult
        // would throw.
        var seen = new TaskCompletionSource();
        // Saved when the game starts, so that a restart continues with the next step.
        using var starts = Own(session.IsInMenu.SubscribeToChanges(_ => Current = next));
        // Current equals next only once a game has started. During the second tournament, a result
        // closed while the step is still PlaySecondTournament is ignored.
        using var results = navigation.ResultClosed.Subscribe(() =>
        {
            // An older result doesn't count.
            if (Current == next) seen.TrySetResult();
        });
        tournaments.IsPlayAgainLocked = true;
        // If there is no tournament to point at, the popup is skipped, but the wait for a result
        // remains.
        if (navigation.ShowTournaments(GameType.Blocks) is { } first) await WhileAlive(session.Open(new RealGamesScreen(first)).Closed);
        await WhileAlive(seen.Task);
        tournaments.IsPlayAgainLocked = false;
    }
}
