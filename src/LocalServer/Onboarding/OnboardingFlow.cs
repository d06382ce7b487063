using LocalServer.Competitions;
using LocalServer.Core;
using LocalServer.Money;
using LocalServer.Rewards;

namespace LocalServer.Onboarding;

/// <summary>Serves the onboarding games and tracks a new guest's progress.</summary>
static class OnboardingFlow
{
    const string Created = "created", Committed = "committed", Completed = "completed";

    static readonly OnboardingGame Tutorial = new("tutorial",
        [new(1, Gems: 100), new(2, Gems: 75), new(3, Gems: 50), new(OnboardingGame.Players, Gems: 25)]);

    // A second game, for cash. The client plays it only for the developer command "Tutorial FakeGame".
    static readonly OnboardingGame Fake = new("fake",
        [new(1, Cents: 30), new(2, Cents: 20), new(OnboardingGame.Players, Cents: 10)]);

    public static void AddTo(Api api)
    {
        api.AddMigrations("onboarding", """
            create table if not exists onboarding (
                player text primary key references players on delete cascade,
                status text not null
            ) without rowid
            """);
        OnboardingGame.AddTo(api);
        api.Post("onboarding/tutorial-game/info", _ => new { GameId = Games.Blocks.Id });
        api.Post("onboarding/tutorial-game/commit", CommitTutorial);
        api.Post("onboarding/tutorial-game/result", Tutorial.Result);
        api.Post("onboarding/fake-game/info", FakeInfo);
        api.Post("onboarding/fake-game/commit", CommitFake);
        api.Post("onboarding/fake-game/result", Fake.Result);
        api.Post("onboarding/fake-game/result-list", Fake.Results);
        // Nothing to do: the client stores its onboarding step itself.
        api.Post("onboarding/profile-setup", _ => { });
        api.Post("onboarding/complete", _ => { });
    }

    public static void Begin(Call call) => call.Data.Run($"insert into onboarding values ({call.Player}, {Created})");

    /// <summary>Null for players who joined without an onboarding, for example before it existed.</summary>
    public static string? Status(Call call) =>
        call.Data.Value<string>($"select status from onboarding where player = {call.Player}");

    /// <summary>The client stores its onboarding step as a player property; step 4 means completed.</summary>
    public static void OnPropertySet(Call call, string property, string value)
    {
        if (property == "ONBOARDING_STEP_SAVE" && value == "4")
            call.Data.Run($"update onboarding set status = {Completed} where player = {call.Player}");
    }

    static object CommitTutorial(Call call)
    {
        Tutorial.Commit(call);
        call.Data.Run($"update onboarding set status = {Committed} where player = {call.Player} and status = {Created}");
        return LevelRoad.Progress(call, withLevels: true);
    }

    static object FakeInfo(Call call) => new
    {
        WithdrawTutorial = false,
        GamesCount = 1,
        GameId = Games.Blocks.Id,
        Rewards = Fake.Prizes.Select(prize => new { UpToPlace = prize.LastPlace, Tokens = prize.Cents / 100m, prize.Medals }),
        PlayerCount = OnboardingGame.Players,
    };

    static object CommitFake(Call call)
    {
        Fake.Commit(call);
        return new { Balance = Wallet.Balance(call) };
    }
}
