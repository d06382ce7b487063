using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Helpers for submitting a score, shared by tournaments and the onboarding game.</summary>
static class ScoreSubmission
{
    const double RankingSeconds = 3;

    /// <summary>Retries the call until the server accepts or refuses it. The player can't cancel.</summary>
    /// <param name="submitsScore">Whether the call submits a score. The error message then says if the score is saved on this device, or if
    /// the disk is full.</param>
    public static async Task RetryUntilResponseAsync(this Session session, Func<Task> call, bool submitsScore = true)
    {
        while (true)
        {
            try
            {
                await session.WhileAlive(call());
                return;
            }
            catch (ApiResonseException refusal) when (refusal.IsRefusal)
            {
                return;
            }
            catch (Exception error)
            {
                Log.Exception(error);
                var isSaved = App.Storage.Preferences.Flush() && error is not DownloadException { IsDiskFull: true };
                var term = !submitsScore ? "NoInternet" : isSaved ? "GameNotConnection" : "GameNotSaved";
                await session.WhileAlive(session.Open(new ScoreNotSentScreen(term)).Closed);
            }
        }
    }

    /// <summary>Gives the server time to rank a score.</summary>
    public static Task AwaitRankingAsync(this Session session) => session.WhileAlive(App.Clock.Unscaled.Delay(RankingSeconds));
}
