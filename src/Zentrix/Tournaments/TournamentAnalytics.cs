using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>Analytics events of tournaments and their rooms.</summary>
static class TournamentAnalytics
{
    public static string EnglishName(this Tournament tournament) => AnalyticsEvents.GetTranslatedTournamentName(tournament.Name);

    public static string PoolSize(this MatchmakingDivision? division) => division?.ToAnalyticsString() ?? "";

    /// <summary>Describes the tournament as the cause of a balance change.</summary>
    public static BalanceChange ToChange(this Tournament tournament, string? source, MatchmakingDivision? division) => new()
    {
        Source = source,
        TournamentId = tournament.Id,
        TournamentName = tournament.EnglishName(),
        TournamentSystemName = tournament.SystemName,
        GameType = tournament.Game.Type.ToString(),
        PoolSize = division.PoolSize(),
    };

    public static void GameStart(this AnalyticsEvents analytics, Tournament tournament, string startOption, string poolSize) =>
        analytics.GameStart(tournament.Id, tournament.EnglishName(), tournament.SystemName, startOption, tournament.Game.TypeName, poolSize);

    public static void GameEnd(
        this AnalyticsEvents analytics, Tournament tournament, string startOption, string passId, uint score, string poolSize) =>
        analytics.GameEnd(
            tournament.Id, tournament.EnglishName(), tournament.SystemName, startOption, passId, tournament.Game.TypeName, score, poolSize);

    public static void GameStats(
        this AnalyticsEvents analytics, Tournament tournament, string passId, GameResultData result, string poolSize) =>
        analytics.GameStats(
            tournament.Id, tournament.EnglishName(), tournament.SystemName, passId, tournament.Game.Name.ToLowerInvariant(),
            result.Score, poolSize, result.Stats);

    public static void RoomStart(this AnalyticsEvents analytics, Participation participation, string poolSize)
    {
        var tournament = participation.Tournament;
        analytics.RoomStart(
            tournament.Id, tournament.EnglishName(), tournament.SystemName, tournament.Game.Type.ToString(), participation.Id, participation.RoomId,
            participation.RoomOpenedAt, participation.State.Value > ParticipationState.InProgress, participation.ParticipantCount,
            tournament.MaxParticipantCount, poolSize);
    }

    public static void RoomEnd(this AnalyticsEvents analytics, Participation participation)
    {
        var (tournament, prize) = (participation.Tournament, participation.OwnPrize);
        analytics.RoomEnd(
            tournament.Id, tournament.EnglishName(), tournament.SystemName, tournament.Game.Type.ToString(), participation.Id, participation.RoomId,
            participation.RoomOpenedAt, participation.RoomClosesAt, participation.OwnBestScore, participation.OwnBestPlace, prize.Cash, prize.Medals,
            participation.MatchmakingDivision.ToAnalyticsString());
    }
}
