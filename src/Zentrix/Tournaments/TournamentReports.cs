/*
 * Turns tournaments, participations and matchmaking divisions into the flat values that
 * ZentrixAnalyticsService takes, so callers pass models instead of long argument lists. ToChange
 * builds the record of what moved the balance, while RoomStart and RoomEnd forward the room of a
 * participation. The three share EnglishName, so a tournament goes by the same name in each
 * report.
 */
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Tournaments;

/// <summary>What analytics is told about tournaments and their rooms.</summary>
static class TournamentReports
{
    public static string EnglishName(this Tournament tournament) => ZentrixAnalyticsService.GetTranslatedTournamentName(tournament.name);

    /// <summary>
    /// Extends the nullable type, so ToChange can call it on a missing division and gets an empty
    /// string.
    /// </summary>
    public static string PoolSize(this MatchmakingDivision? division) => division?.ToAnalyticsString() ?? "";

    /// <summary>What has changed the balance.</summary>
    public static BalanceChange ToChange(this Tournament tournament, string? source, MatchmakingDivision? division) => new()
    {
        Source = source,
        TournamentId = tournament.id,
        TournamentName = tournament.EnglishName(),
        TournamentSystemName = tournament.systemName,
        GameType = tournament.game.type.ToString(),
        PoolSize = division.PoolSize(),
    };

    public static void RoomStart(this ZentrixAnalyticsService analytics, Participation room, string poolSize)
    {
        var tournament = room.tournament;
        // The comparison reduces the state to a yes or no. It rests on the numeric order of
        // ParticipationState, so reordering those values changes what is reported.
        analytics.RoomStart(
            tournament.id, tournament.EnglishName(), tournament.systemName, tournament.game.type.ToString(), room.id, room.roomId,
            room.roomCreateDateTime, room.state.Value > ParticipationState.InProgress, room.participantCount,
            tournament.maxParticipantCount, poolSize);
    }

    public static void RoomEnd(this ZentrixAnalyticsService analytics, Participation room)
    {
        // ownPrize is the sum over the player's own standings, and its medals already include the
        // entry multipliers. Score and place are those of the best standing alone.
        var (tournament, reward) = (room.tournament, room.ownPrize);
        analytics.RoomEnd(
            tournament.id, tournament.EnglishName(), tournament.systemName, tournament.game.type.ToString(), room.id, room.roomId,
            room.roomCreateDateTime, room.roomCloseDateTime, room.ownBestScore, room.ownBestPlace, reward.tokens, reward.medals,
            room.matchmakingDivision.ToAnalyticsString());
    }
}
