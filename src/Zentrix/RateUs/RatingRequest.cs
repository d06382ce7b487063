using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.RateUs;

/// <summary>
/// Asks players what they think of us: after the first tournament in Blocks or Match-3 with a prize, then after every five
/// more, until they have rated us or told us what is wrong.
/// </summary>
public sealed class RatingRequest(
    Session session, RateUsConfig? config, ReadOnlyObservableList<CompetitionResult> finished, NotificationPermission notifications) : BaseDisposable
{
    const int BAD_REVIEW_STARS = 3;
    const int COMPLETE_TOURNAMENTS_STEP = 5;

    const string RATE_US_FEEDBACK_SENT = "RATE_US_FEEDBACK_SENT";
    const string RATE_US_FIRST_TIME_SHOWN = "RATE_US_FIRST_TIME_SHOWN";
    const string RATE_US_START_COMPLETED_TOURNAMENTS_SAVED = "RATE_US_START_COMPLETED_TOURNAMENTS_SAVED";
    const string RATE_US_START_COMPLETED_TOURNAMENTS_COUNT = "RATE_US_START_COMPLETED_TOURNAMENTS_COUNT";
    const string RATE_US_LAST_SHOWN_COUNT = "RATE_US_LAST_SHOWN_COUNT";

    static readonly GameType[] CountedGames = [GameType.Blocks, GameType.Match3];

    /// <summary>Who is still learning the ropes isn't asked.</summary>
    public required Func<bool> IsBeginner { get; init; }

    /// <summary>Asks if it is time to. Ends when the player is through with it, whatever they do.</summary>
    public async Task AskAsync()
    {
        await Keep(notifications.Answered);
        if (!TakeTurn()) return;
        var stars = await Keep(session.Open(new RateUsScreen()).Answer);
        session.Analytics.RateUsShow((uint)stars, isPopupClosed: stars == 0);
        if (stars > BAD_REVIEW_STARS) await LeadToStoreAsync();
        else if (stars > 0) await AskForFeedbackAsync(stars);
    }

    /// <summary>True when it is time to ask; the next time is counted from then on.</summary>
    bool TakeTurn()
    {
        var storage = session.Storage;
        if (config is not { enabled: true } || storage.Load(RATE_US_FEEDBACK_SENT, false) || IsBeginner()) return false;

        var completed = finished.Count(IsRewardedTournament);
        if (!storage.Load(RATE_US_START_COMPLETED_TOURNAMENTS_SAVED, false))
        {
            storage.Save(RATE_US_START_COMPLETED_TOURNAMENTS_SAVED, true);
            storage.Save(RATE_US_START_COMPLETED_TOURNAMENTS_COUNT, completed);
        }

        var count = completed - storage.Load(RATE_US_START_COMPLETED_TOURNAMENTS_COUNT, 0);
        var sinceLastTime = count - storage.Load(RATE_US_LAST_SHOWN_COUNT, 0);
        var isFirstTime = !storage.Load(RATE_US_FIRST_TIME_SHOWN, false);
        if (count <= 0 || (!isFirstTime && sinceLastTime < COMPLETE_TOURNAMENTS_STEP)) return false;

        storage.Save(RATE_US_LAST_SHOWN_COUNT, count);
        storage.Save(RATE_US_FIRST_TIME_SHOWN, true);
        return true;
    }

    static bool IsRewardedTournament(CompetitionResult result) =>
        result is TournamentResult tournament && CountedGames.Contains(tournament.room.tournament.game.type) && result.prize.HasMoneyOrGems();

    Task LeadToStoreAsync()
    {
        session.Storage.Save(RATE_US_FEEDBACK_SENT, true);
        App.Device.OpenAddress(session.Settings.NetworkSettings.googlePlayReviewLink);
        return session.Open(new StoreReviewSentScreen()).Closed;
    }

    async Task AskForFeedbackAsync(int stars)
    {
        var feedback = await Keep(session.Open(new RateUsFeedbackScreen(stars, session)).Answer);
        session.Analytics.RateUsFeedback(isFeedbackSent: feedback is not null, isPopupClosed: feedback is null);
        if (feedback is null || !await SendAsync(stars, feedback)) return;
        session.Storage.Save(RATE_US_FEEDBACK_SENT, true);
        await session.Open(new FeedbackSentScreen()).Closed;
    }

    Task<bool> SendAsync(int stars, string comment) =>
        session.AskAsync(() => session.Server.AskAsync("profile/set-app-review", new { star_count = stars, comment }));
}
