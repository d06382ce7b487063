namespace Velkor.Zentrix.Tournaments;

/// <summary>What every game for a place among others has at its end, the first game too.</summary>
static class ScoreDelivery
{
    const double RankingSeconds = 3;

    /// <summary>There is no way on until the server has answered, if only with a refusal.</summary>
    public static async Task InsistAsync(this Session session, Func<Task> call, bool isScoreKept = true)
    {
        while (await Session.TryAsync(() => session.Keep(call())) == Outcome.NoAnswer)
            await session.Keep(session.Open(new ScoreNotSentScreen(isScoreKept)).Closed);
    }

    /// <summary>The server takes a moment to rank a score.</summary>
    public static Task AwaitRankingAsync(this Session session) => session.Keep(App.Clock.Unscaled.Delay(RankingSeconds));
}
