/*
 * Plays the onboarding in the started product against a local server whose responses can be lost,
 * held, refused or replaced. WalkTo moves from screen to screen by their texts; a test then
 * disturbs the way with a fault or a restart, and often ends with CheckPrize in the menu.
 * OnlineGame is kept across a restart while the product is started again, so the second launch
 * must pick up what the first one left behind. Waiting goes through OnlineGame, which keeps game
 * and server running meanwhile.
 */
using LocalServer;
using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Onboarding;

/// <summary>End-to-end tests of the onboarding through the user interface, with server failures and restarts in between.</summary>
public sealed class OnboardingFlowTests : IDisposable
{
    /// <summary>
    /// The balance that CheckPrize expects before the prize: with a prize of 25 the player must end
    /// with 525 gems.
    /// </summary>
    const uint InitialGems = 500;

    const string Welcome = "Play short games";
    const string Choice = "Pick your first game";
    const string Game = "Combo";
    const string Score = "Submit score";
    const string Counting = "Counting the points";
    const string Name = "Who's playing?";
    // Games in these tests end with the lowest of all scores.
    const string Result = "The next win could be yours";
    const string RealGames = "Rivals and prizes await";
    /// <summary>
    /// WalkTo doesn't look for this text but takes the value as a request to ask IsInMenu. The
    /// restart test does look for the text itself.
    /// </summary>
    const string Menu = "My games";

    readonly OnlineGame _online = new(hasOnboarding: true);

    /// <summary>
    /// The last step that was completed decides where the player returns. A game left midway goes
    /// back to the choice, one that has reached its score goes on to the name, and a result already
    /// seen isn't shown again.
    /// </summary>
    [Theory]
    [InlineData(Welcome, Welcome)]
    [InlineData(Choice, Choice)]
    [InlineData(Game, Choice)]
    [InlineData(Score, Name)]
    [InlineData(Counting, Name)]
    [InlineData(Name, Name)]
    [InlineData(Result, RealGames)]
    [InlineData(RealGames, RealGames)]
    [InlineData(Menu, Menu)]
    public void After_a_restart_the_onboarding_resumes_where_it_was_and_pays_its_prize_once(string closedAt, string resumedAt)
    {
        Product.Start(new(_online.Url));
        WalkTo(closedAt);

        _online.Restart();
        Product.Start(new(_online.Url));
        _online.WaitUntil(() => IsLoaded() && _online.Game.Sees(resumedAt));

        WalkTo(Menu);
        CheckPrize();
    }

    /// <summary>
    /// A game closed after its tutorial counts as played, with or without the confirmation, and
    /// leads to the name. Closed during the tutorial, it leads back to the choice.
    /// </summary>
    [Theory]
    [InlineData(true, true, Name)]
    [InlineData(false, true, Name)]
    [InlineData(false, false, Choice)]
    public void Closing_the_first_game_counts_as_playing_it_unless_its_tutorial_was_running(bool isConfirmed, bool isTutorialOver, string resumedAt)
    {
        Product.Start(new(_online.Url));
        WalkTo(Game);
        var host = App.Scenes.Root.Find<GameHost>()!;
        if (isTutorialOver) host.EndTutorial();
        host.AddPoints(1000);
        // The confirmed way goes through the closing dialog and waits for the app to quit by
        // itself. Without it, the game ends with no warning, as if the process had been killed.
        if (isConfirmed)
        {
            App.Lifecycle.Close();
            _online.Game.Run(0.5);
            _online.Game.Tap("End game");
            _online.WaitUntil(() => App.Lifecycle.IsQuitting);
        }
        _online.Game.End();

        _online.Restart();
        Product.Start(new(_online.Url));
        _online.WaitUntil(() => IsLoaded() && _online.Game.Sees(resumedAt));
        WalkTo(Menu);
        CheckPrize();
    }

    [Theory]
    [InlineData("info")]
    [InlineData("commit")]
    [InlineData("result")]
    public void A_lost_connection_costs_neither_the_game_nor_the_prize(string path)
    {
        Product.Start(new(_online.Url));
        WalkTo(Choice);
        // Stays in force until Clear, so the client can't get past this request before it offers
        // to try again. As only the response is lost, the retry may repeat something the server
        // has already done; CheckPrize then proves that one game and one prize were counted.
        _online.Faults.Always($"onboarding/tutorial-game/{path}", Fault.LoseResponse);
        WalkTo("Try again");
        _online.Faults.Clear();
        _online.Game.Run(1);
        _online.Game.Tap("Try again");

        WalkTo(Menu);
        CheckPrize();
    }

    [Fact]
    public void A_first_game_started_offline_is_ranked_against_scores_of_the_same_game()
    {
        Product.Start(new(_online.Url));
        WalkTo(Choice);
        _online.Game.Run(1);
        // The choice of game can't reach the server while this fails, so the game starts with only
        // the client knowing which one was picked.
        _online.Faults.Always("profile/set-property", Fault.Fail);
        // Tapped directly, because WalkTo would pick Blocks.
        _online.Game.Tap("Match-3");
        _online.Advance(minutes: 1);
        _online.Faults.Clear();

        _online.ClickThrough(() => App.Scenes.Root.Find<OnboardingGameResultScreen>() is not null, "That's me");
        // Among scores of Blocks, this one would always be the lowest.
        Assert.False(_online.Game.Sees("#10"));
    }

    [Fact]
    public void The_first_score_is_submitted_even_if_the_server_refuses_the_choice_of_game()
    {
        Product.Start(new(_online.Url));
        WalkTo(Choice);
        // Unlike a lost connection, this is a complete answer that says no. It is never cleared,
        // so the score has to be accepted without the server ever having taken the choice.
        _online.Faults.Always("profile/set-property", Fault.Respond("""{"success": false, "error": {"code": "property_wrong"}}"""));
        _online.Game.Run(1);
        _online.Game.Tap("Blocks");
        _online.ClickThrough(() => App.Scenes.Root.Find<OnboardingGameResultScreen>() is not null, "That's me");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Tapping_the_highlighted_tournament_starts_it_before_any_other_popup_opens(bool isSecond)
    {
        // The counter splits the info requests: the first five are answered at once, the sixth
        // waits for next, and all later ones wait for others. This lets the test rebuild the list
        // at a chosen moment and hold back whatever depends on further tournaments.
        var (next, others, requests) = (new TaskCompletionSource(), new TaskCompletionSource(), 0);
        _online.Faults.Always("multipass-tournament/info", Fault.HoldResponse(() => ++requests <= 5 ? Task.CompletedTask : requests == 6 ? next.Task : others.Task));
        Product.Start(new(_online.Url));
        WalkTo(RealGames);
        // Another tournament appears only now, so the list is rebuilt.
        var card = App.Scenes.Root.Find<TournamentCard>()!;
        next.SetResult();
        // The old card's end is the sign that the list was rebuilt. The card must be looked up
        // again after this, since the one held here is dead.
        _online.WaitUntil(() => !card.IsAlive);
        _online.Game.Run(0.5);
        if (isSecond) _online.Game.Tap(RealGames);
        _online.Game.Tap(App.Scenes.Root.Find<TournamentCard>()!.Node.FindAll<Button>().Last());
        // Released only after the tap, so that whatever the remaining responses open competes with
        // the game that is starting.
        others.SetResult();
        _online.WaitUntil(() =>
        {
            // Runs at each check of the wait, so a daily bonus fails the test even if it would be
            // gone by the time the game opens.
            Assert.Null(App.Scenes.Root.Find<DailyBonusScreen>());
            return App.Scenes.Root.Find<GameHost>() is not null;
        });
    }

    [Fact]
    public void The_first_game_is_ranked_in_a_challenge_at_once()
    {
        Product.Start(new(_online.Url));
        WalkTo(RealGames);
        // The leading space demands that something stands before the word, as in "3rd place", so a
        // label that is just a heading doesn't match.
        _online.WaitUntil(() => App.Scenes.Root.FindAll<ChallengeCard>().SelectMany(card => card.Node.FindAll<Label>())
            .Any(label => label.Characters.Contains(" place")));
    }

    /// <summary>
    /// The cases are a result without players, a result in which the player's own row is missing,
    /// and an empty list of tournaments. Reaching the menu is all that is asked; no prize is
    /// checked, as the first two responses name none for this player.
    /// </summary>
    [Theory]
    [InlineData("onboarding/tutorial-game/result", """{"players": []}""")]
    [InlineData("onboarding/tutorial-game/result", """{"players": [{"id": "ana", "name": "Ana", "score": 10, "reward": {"tickets": 5}}]}""")]
    [InlineData("multipass-tournament/slice", "[]")]
    public void Incomplete_responses_dont_block_the_way_to_the_menu(string path, string result)
    {
        _online.Faults.Always(path, Fault.Respond($$"""{"success": true, "result": {{result}}}"""));
        Product.Start(new(_online.Url));
        WalkTo(Menu);
    }

    public void Dispose() => _online.Dispose();

    /// <summary>Does what each screen asks for, until the text is visible.</summary>
    void WalkTo(string text) => _online.ClickThrough(
        () => text == Menu ? IsInMenu() : _online.Game.Sees(text), "Allow", "That's me", "Continue", RealGames, "Not now", "Blocks");

    /// <summary>Checks that the server has paid the prize of the result screen, and that the player can see it.</summary>
    void CheckPrize()
    {
        // Signs in as the same player with the stored credentials but over a connection of its
        // own, so the figures come from the server and not from what the app remembers.
        var player = new AuthenticationData(App.Storage.Secrets.Read("USER_ID_KEY")!, App.Storage.Secrets.Read("AUTHENTICATION_TOKEN_KEY")!);
        var server = new ServerConnection(_online.Url, () => player);
        var result = _online.Await(server.RequestAsync<JObject>("onboarding/tutorial-game/result"));
        // Single also checks that the player has exactly one row in the result.
        var prize = result["players"]!.Single(row => (string)row["id"]! == player.UserId)["reward"]!["tickets"]!.Value<uint>();
        JObject profile = null!;
        // The app may report the end of the onboarding a little later, so the profile is fetched
        // until the status arrives. The lambda keeps the last one fetched for the checks below.
        _online.WaitUntil(() => (string)(profile = _online.Await(server.RequestAsync<JObject>("profile/info")))["onboarding_status"]! == "completed");
        Assert.Equal(InitialGems + prize, profile["items"]!["balance"]!["soft_balance"]!.Value<uint>());
        Assert.Equal(1, profile["games_count"]!.Value<int>());
        _online.WaitUntil(() => _online.Game.Sees($"{InitialGems + prize}"));
    }

    /// <summary>The menu may already show popups of its own.</summary>
    static bool IsInMenu() => IsLoaded() && App.Scenes.Root.Find<MainMenu>() is not null
        && !App.Scenes.Root.FindAll<AppScreen>().Any(screen => screen is GameHost || screen.GetType().Namespace == typeof(WelcomeScreen).Namespace);

    /// <summary>
    /// False also while no loading screen exists yet, because the pattern doesn't match null.
    /// </summary>
    static bool IsLoaded() => App.Scenes.Root.Find<LoadingScreen>() is { IsVisible: false };
}
