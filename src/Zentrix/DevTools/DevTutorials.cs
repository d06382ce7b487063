/*
 * Lets a developer start a tutorial or popup by typing its name in the console. The constructor
 * builds the tutorial objects once and maps each name to a function that returns a task. A
 * matching command goes to Start, which looks up the name, waits for the task and logs any
 * failure. Some entries call tutorial classes directly; the others are private methods here that
 * combine screens, the player's tournaments and server requests.
 */
using Velkor.Framework.Console;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.DevTools.Tutorials;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.DevTools;

/// <summary>
/// Developer command for tutorials and popups that the game doesn't use yet: <c>command Tutorial NAME</c>, with FakeGame, VariantB, Waiting,
/// PlayWhileWaiting, Withdrawal, DailyQuest, Challenges, Recent, Rounds or RoundResult. Some run only once per player, or only if there is
/// something to show.
/// </summary>
public sealed class DevTutorials : BaseDisposable
{
    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly RewardFlights _flights;
    readonly OnboardingGame _fakeGame;
    readonly Dictionary<string, Func<Task>> _tutorials;

    public DevTutorials(
        Session session, PlayerProfile profile, PlayerProgress progress, RewardFlights flights, PlayerTournaments tournaments,
        PlayerLeaderboards leaderboards, DailyBonus bonus, LevelRoad road, TutorialNavigation navigation, string questGroup)
    {
        (_session, _tournaments, _flights) = (session, tournaments, flights);
        // A separate instance from the one that variant B gets below: this one is created with
        // "fake", the other with the default for that argument.
        _fakeGame = Own(new OnboardingGame(session, profile, progress, tournaments.Games, "fake"));
        var tutorialGame = Own(new OnboardingGame(session, profile, progress, tournaments.Games));
        var quest = Own(new WithdrawalTutorial(
            session, navigation, "DAILY_QUEST_WAITING_WITHDRAW_TUTORIAL", "DAILY_QUEST_WITHDRAW_TUTORIAL_SHOWN"));
        var menu = new MenuTutorials(session, tournaments, leaderboards, navigation);
        // The tutorial objects are created now, and only their methods are deferred, so repeated
        // commands act on the same objects. Waiting is different: its lambda opens a new screen
        // for each command. Names are case-sensitive.
        _tutorials = new()
        {
            ["FakeGame"] = PlayFakeGameAsync,
            ["VariantB"] = Own(
                new OnboardingVariantB(session, profile, flights, tutorialGame, tournaments, bonus, road, navigation)).ShowAsync,
            ["Waiting"] = () => session.Open(new MenuTutorialScreen("clock", "Tutorials.Waiting", "Universal.Continue")).Closed,
            ["PlayWhileWaiting"] = OfferGameAsync,
            ["Withdrawal"] = Own(new WithdrawalTutorial(session, navigation)).StartAsync,
            ["DailyQuest"] = new DailyQuest(session, progress, flights, quest, navigation, questGroup).ShowAsync,
            ["Challenges"] = menu.ShowChallengesAsync,
            ["Recent"] = menu.ShowRecentAsync,
            ["Rounds"] = ShowRoundsAsync,
            ["RoundResult"] = ShowRoundResultAsync,
        };
        // The pattern needs exactly two parts. "Tutorial Rounds" starts a tutorial, while
        // "Tutorial" alone or "Tutorial Rounds 2" is ignored without an error.
        Own(DeveloperConsole.Command.SubscribeToChanges(command =>
        {
            if (command.Split(' ') is ["Tutorial", var name]) Start(name);
        }));
    }

    /// <summary>
    /// Nothing can await an async void method, so an exception that left it would reach no caller.
    /// That is why the call and the wait are both inside the try block.
    /// </summary>
    async void Start(string name)
    {
        if (!_tutorials.TryGetValue(name, out var start))
        {
            Log.Error($"There is no tutorial named {name}; there are: {string.Join(", ", _tutorials.Keys)}");
            return;
        }
        try
        {
            await WhileAlive(start());
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    async Task PlayFakeGameAsync()
    {
        // If the game isn't finished, the result isn't requested. In that case, and if there is no
        // result, the server isn't told that the onboarding is complete.
        if (!await _fakeGame.PlayAsync(GameType.Blocks) || await _fakeGame.FindResultAsync() is not { } result) return;
        await WhileAlive(_session.Open(new OnboardingGameResultScreen(_session, _flights, GameType.Blocks, result)).Closed);
        await WhileAlive(_session.Server.RequestAsync("onboarding/complete"));
    }

    /// <summary>The server has no tournaments with rounds, so the player's games in the first tournament serve as rounds.</summary>
    async Task ShowRoundsAsync()
    {
        if (_tournaments.Entries.FirstOrDefault() is not { } entry) return;
        var tournament = entry.Tournament;
        // Oldest first, because the position in this list becomes the round's number.
        var states = _tournaments.Participations.Values.Where(participation => participation.Tournament.Id == tournament.Id)
            .OrderBy(participation => participation.CreatedAt).Select(StateOf).ToList();
        // The next round is open unless the last one was lost. An empty list gives NotReady here,
        // so a player without games gets one round that is ready. Win, Lose, Claimed becomes Win,
        // Lose, Claimed, ReadyToGame; the filter below then drops the loss, which leaves rounds 0
        // to 2. Win, Lose stays as it is, with the loss as round 1.
        if (states.LastOrDefault() != RoundState.Lose) states.Add(RoundState.ReadyToGame);
        // A lost round is played again.
        var rounds = states.Where((state, i) => state != RoundState.Lose || i == states.Count - 1)
            .Select((state, i) => new RoundData(i, entry.Gems, 1, state));
        if (await WhileAlive(_session.Open(new RoundsScreen(tournament.Name, [.. rounds])).Answer)) await _tournaments.PlayAsync(entry);
    }

    /// <summary>
    /// The order of the cases matters. A running game counts as waiting whatever its place is, and
    /// a place below the winners counts as lost even if the participation is claimed.
    /// </summary>
    static RoundState StateOf(Participation participation) => participation switch
    {
        { State.Value: ParticipationState.InProgress } => RoundState.WaitingPlayers,
        { OwnBestPlace: > RoundResultScreen.Winners } => RoundState.Lose,
        { State.Value: ParticipationState.Claimed } => RoundState.Claimed,
        _ => RoundState.Win,
    };

    /// <summary>
    /// Takes the first participation that is no longer in progress, and completes at once if there
    /// is none.
    /// </summary>
    Task ShowRoundResultAsync() =>
        _tournaments.Participations.Values.FirstOrDefault(participation => participation.State.Value != ParticipationState.InProgress) is { } participation
            ? _session.Open(new RoundResultScreen(_session, participation.Standings)).Closed
            : Task.CompletedTask;

    async Task OfferGameAsync()
    {
        // The screen gets the method and not an entry, along with the signal for changed entries,
        // so it can look the entry up again. A null answer starts no game.
        if (await WhileAlive(_session.Open(new PlayWhileWaitingScreen(FindEntry, _tournaments.EntriesChanged)).Answer) is { } entry)
            await _tournaments.PlayAsync(entry);
    }

    /// <summary>
    /// Returns the entry that was played last, or else the first one. Returns null until the player has seen why results take time.
    /// </summary>
    TournamentEntry? FindEntry()
    {
        if (!_session.Storage.Load(TournamentLeaderboardScreen.WaitingScreenTutorialSave, false)) return null;
        var last = _tournaments.LastEntry?.Tournament.Id;
        // The last tournament may be missing from the current entries, or there may be none; both
        // fall back to the first entry. Without entries the result is null.
        return _tournaments.Entries.FirstOrDefault(entry => entry.Tournament.Id == last) ?? _tournaments.Entries.FirstOrDefault();
    }
}
