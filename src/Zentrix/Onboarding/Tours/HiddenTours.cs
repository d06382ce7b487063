/*
 * Starts single onboarding tours by name from the developer console. The constructor builds the
 * tours and a table from names to methods, then listens to the command variable; Start looks the
 * name up, runs the tour and logs what it throws. Tours share objects: FakeGame and VariantB use
 * the same fake game, and DailyQuest is given the same withdrawal tutorial that Withdrawal starts.
 */
using Velkor.Framework.Console;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Onboarding.Tours;

/// <summary>
/// Leads developers where the game leads nobody yet: <c>command Tour NAME</c>, with FakeGame, VariantB, Withdrawal, DailyQuest,
/// Challenges, Recent, Rounds or RoundResult.
/// </summary>
public sealed class HiddenTours : BaseDisposable
{
    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly RewardFlights _flights;
    readonly TutorialOnboardingGamePm _fakeGame;
    readonly Dictionary<string, Func<Task>> _tours;

    public HiddenTours(
        Session session, ProfilePm profile, PlayerProgress progress, RewardFlights flights, GameRunner games, PlayerTournaments tournaments,
        PlayerLeaderboards leaderboards, DailyBonus bonus, LevelRoad road, TourWays ways, string questGroup)
    {
        (_session, _tournaments, _flights) = (session, tournaments, flights);
        _fakeGame = AddUnsafe(new TutorialOnboardingGamePm(session, profile, progress, games, tournaments.Games, "fake"));
        var withdrawal = AddUnsafe(new WithdrawalTutorialPm(session, ways));
        var menu = new MenuTutorials(session, tournaments, leaderboards, ways);
        // Names are matched with their case, so "rounds" is not found where "Rounds" is.
        _tours = new()
        {
            ["FakeGame"] = PlayFakeGameAsync,
            ["VariantB"] = AddUnsafe(new TutorialOnboardingVariantBPm(session, profile, flights, _fakeGame, tournaments, bonus, road, ways)).ShowAsync,
            ["Withdrawal"] = withdrawal.StartAsync,
            ["DailyQuest"] = new DailyQuestPm(session, flights, withdrawal, ways, questGroup).ShowAsync,
            ["Challenges"] = menu.ShowChallengesAsync,
            ["Recent"] = menu.ShowRecentAsync,
            ["Rounds"] = ShowRoundsAsync,
            ["RoundResult"] = ShowRoundResultAsync,
        };
        AddUnsafe(ConsoleVariablesData.Command.SubscribeToChanges(command =>
        {
            // Needs exactly two parts: "Tour Rounds" starts a tour, while "Tour" alone or "Tour
            // Rounds now" is ignored without a message.
            if (command.Split(' ') is ["Tour", var name]) Start(name);
        }));
    }

    /// <summary>
    /// An async void method gives its caller no task to watch, so exceptions have to be caught
    /// here. The command handler doesn't wait either: another command can start a tour while one is
    /// still running.
    /// </summary>
    async void Start(string name)
    {
        if (!_tours.TryGetValue(name, out var tour))
        {
            Debug.LogError($"There is no tour named {name}; there are: {string.Join(", ", _tours.Keys)}");
            return;
        }
        try
        {
            await Keep(tour());
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }

    async Task PlayFakeGameAsync()
    {
        // Without a finished game or a result, the tour ends here, and the server isn't told that
        // the onboarding is complete. Otherwise it is told only after the result screen has
        // closed.
        if (!await _fakeGame.PlayAsync(GameType.Blocks) || await _fakeGame.FindResultAsync() is not { } result) return;
        await Keep(_session.Open(new TutorialResultScreen(_session, _flights, GameType.Blocks, result)).Closed);
        await Keep(_session.Server.AskAsync("onboarding/complete"));
    }

    /// <summary>No tournament of the server has rounds, so the first one lends its name.</summary>
    async Task ShowRoundsAsync()
    {
        if (_tournaments.Entries.FirstOrDefault() is not { } entry) return;
        // Fixed samples, one round for each of three states: claimed, ready and not ready.
        RoundData[] rounds =
        [
            new(0, 20, 1, RoomState.CLAIMED), new(1, 20, 1.5f, RoomState.READY_TO_GAME), new(2, 20, 2, RoomState.NOT_READY),
        ];
        // Only the rounds are samples: a positive answer enters the tournament that lent its name.
        if (await Keep(_session.Open(new RoundsScreen(entry.MultipassData.name, rounds)).Answer)) await _tournaments.PlayAsync(entry);
    }

    /// <summary>
    /// Takes the first participation that is no longer in progress. Without one, the tour ends at
    /// once and opens no screen.
    /// </summary>
    Task ShowRoundResultAsync() =>
        _tournaments.Participations.Values.FirstOrDefault(room => room.state.Value != TournamentParticipationState.InProgress) is { } room
            ? _session.Open(new RoundResultScreen(_session, room.leaderboardPlaces.Select(place => place.user))).Closed
            : Task.CompletedTask;
}
