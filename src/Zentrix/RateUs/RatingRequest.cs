using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.RateUs;

/// <summary>
/// Asks players for a rating: after the first Blocks or Match-3 tournament with a prize, then after every five more, until they have given
/// more than three stars or sent feedback.
/// </summary>
public sealed class RatingRequest(
    Session session, RateUsConfig? config, IReadOnlyObservableList<CompetitionResult> finished, NotificationPermission notifications) : BaseDisposable
{
    const int BadReviewStars = 3;
    const int TournamentsBetweenRequests = 5;

    const string RateUsFeedbackSent = "RATE_US_FEEDBACK_SENT";
    const string RateUsFirstTimeShown = "RATE_US_FIRST_TIME_SHOWN";
    const string RateUsStartCompletedTournamentsSaved = "RATE_US_START_COMPLETED_TOURNAMENTS_SAVED";
    const string RateUsStartCompletedTournamentsCount = "RATE_US_START_COMPLETED_TOURNAMENTS_COUNT";
    const string RateUsLastShownCount = "RATE_US_LAST_SHOWN_COUNT";

    static readonly GameType[] CountedGames = [GameType.Blocks, GameType.Match3];

    /// <summary>Beginners aren't asked.</summary>
    public required Func<bool> IsBeginner { get; init; }

    /// <summary>Asks for a rating if it is due. Completes when the player has answered or closed the question.</summary>
    public async Task AskAsync()
    {
        await WhileAlive(notifications.Answered);
        if (!TryStartRequest()) return;
        var stars = await WhileAlive(session.Open(new RateUsScreen()).Answer);
        session.Analytics.RateUsShow((uint)stars, isPopupClosed: stars == 0);
        if (stars > BadReviewStars) await OpenReviewPageAsync();
        else if (stars > 0) await AskForFeedbackAsync(stars);
    }

    /// <summary>Returns true if a rating is due, and restarts the count for the next one.</summary>
    bool TryStartRequest()
    {
        var storage = session.Storage;
        if (config is not { Enabled: true } || storage.Load(RateUsFeedbackSent, false) || IsBeginner()) return false;

        var completed = finished.Count(IsRewardedTournament);
        if (!storage.Load(RateUsStartCompletedTournamentsSaved, false))
        {
            storage.Save(RateUsStartCompletedTournamentsSaved, true);
            storage.Save(RateUsStartCompletedTournamentsCount, completed);
        }

        var count = completed - storage.Load(RateUsStartCompletedTournamentsCount, 0);
        var sinceLastTime = count - storage.Load(RateUsLastShownCount, 0);
        var isFirstTime = !storage.Load(RateUsFirstTimeShown, false);
        if (count <= 0 || (!isFirstTime && sinceLastTime < TournamentsBetweenRequests)) return false;

        storage.Save(RateUsLastShownCount, count);
        storage.Save(RateUsFirstTimeShown, true);
        return true;
    }

    static bool IsRewardedTournament(CompetitionResult result) =>
        result is TournamentResult tournament && CountedGames.Contains(tournament.Participation.Tournament.Game.Type) && result.Prize.HasCashOrGems();

    Task OpenReviewPageAsync()
    {
        session.Storage.Save(RateUsFeedbackSent, true);
        App.Device.OpenUrl(session.Pages.ReviewUrl);
        return session.Open(new ThanksForStarsScreen()).Closed;
    }

    async Task AskForFeedbackAsync(int stars)
    {
        var feedback = await WhileAlive(session.Open(new RateUsFeedbackScreen(stars, session)).Answer);
        session.Analytics.RateUsFeedback(isFeedbackSent: feedback is not null, isPopupClosed: feedback is null);
        if (feedback is null || !await SendAsync(stars, feedback)) return;
        session.Storage.Save(RateUsFeedbackSent, true);
        await session.Open(new FeedbackSentScreen()).Closed;
    }

    Task<bool> SendAsync(int stars, string comment) =>
        session.WithRetryPromptAsync(() => session.Server.RequestAsync("profile/set-app-review", new { star_count = stars, comment }));
}
