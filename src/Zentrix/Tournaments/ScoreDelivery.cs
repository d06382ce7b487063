namespace Velkor.Zentrix.Tournaments;

/// <summary>What every game for a place among others has at its end, the first game too.</summary>
static class ScoreDelivery
{
    const double RankingSeconds = 3;

    /// <summary>There is no way on until the server has answered, if only with a refusal.</summary>
    /// <param name="handsInScore">The player reads whether the score is kept until then.</param>
    public static async Task InsistAsync(this Session session, Func<Task> call, bool handsInScore = true)
    {
        while (await Session.TryAsync(() => session.Keep(call())) == Outcome.NoAnswer)
        {
            var term = !handsInScore ? "NoInternet" : App.Storage.Preferences.Flush() ? "GameNotConnection" : "GameNotSaved";
            await session.Keep(session.Open(new ScoreNotSentScreen(term)).Closed);
        }
    }

    /// <summary>The server takes a moment to rank a score.</summary>
    public static Task AwaitRankingAsync(this Session session) => session.Keep(App.Clock.Unscaled.Delay(RankingSeconds));
}
