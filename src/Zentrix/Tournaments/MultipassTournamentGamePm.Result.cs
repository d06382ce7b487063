/*
 * Sends the score of a finished game and then shows the player what came of it.
 * CommitGameResultAsync commits the score, clears the pass, reports the game, waits, fetches the
 * participation, has it stored through UpdateParticipationAsync and opens the result screen. The
 * order matters: the pass left in the shared context decides whether the caller still revokes it,
 * and the room can be reported only from the updated participation.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Api;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

// The way out of a game: its score, and what came of it.
public sealed partial class MultipassTournamentGamePm
{
    /// <summary>
    /// Gives the server time to work out the result before the participation is fetched; counted on
    /// the unscaled clock.
    /// </summary>
    const double ServerResultCalculateDelaySeconds = 3;

    async Task CommitGameResultAsync(TournamentInfoData entry, EntryType entryType, GameResultData result)
    {
        ShowLoading(LoadingScreenType.ExitTournament);
        var answer = await AskAsync(
            () => _ctx.APIClient.CommitScoreAsync(entry.MultipassData.id, result.Score), _ctx.ShowGameNotConnectionScreenEvent);
        // Null means the server refused the score. The pass stays set, so OnStartNewTournamentGame
        // revokes it once this returns.
        if (answer is null) return;
        // Cleared before the steps below can throw; otherwise the caller would ask for the return
        // of a pass whose score already counts.
        _ctx.TournamentPass.Value = null;
        if (answer.trophy_road is not null) _ctx.Progress.Apply(answer.trophy_road);
        var poolSize = GetPoolSize(new()
        {
            minGamesCount = answer.matchmaking_division?.min_games_count,
            maxGamesCount = answer.matchmaking_division?.max_games_count,
        });
        ReportGame(entry.MultipassData, entryType, result, answer.id, poolSize);

        // From here on the score counts, whatever happens.
        await Keep(App.Clock.Unscaled.Delay(ServerResultCalculateDelaySeconds));
        var participation = await UpdateParticipationAsync(await Keep(_ctx.APIClient.GetTournamentParticipationAsync(answer.id)));
        ReportRoom(participation, poolSize);
        _ctx.TournamentGameCompleteWithScoreEvent.Notify(entry, result.Score);
        // Compares by the order of the enum: a room still InProgress raises the score event alone,
        // and medals are announced once the state lies past it.
        if (participation.state.Value > TournamentParticipationState.InProgress)
            _ctx.TournamentGameCompleteWithMedalsRewardEvent.Notify(participation.tournament.game, participation.ownTotalReward.medals);
        _ctx.ShowTournamentParticipationResultScreenCommand.Execute(participation);
    }

    async Task<MultipassTournamentParticipationData> UpdateParticipationAsync(MultipassTournamentParticipationResponseData answer)
    {
        // Carries the response to whoever handles the command and brings the stored participation
        // back as a task; it is disposed when that task ends.
        using var operation = new CreateOrUpdateMultipassTournamentParticipationFromResponseOperation.ObservableOperation(answer);
        _ctx.CreateOrUpdateTournamentParticipationFromResponseCommand.Execute(operation);
        return await Keep(operation.ToTask());
    }

    void ReportGame(MultipassTournamentData tournament, EntryType entryType, GameResultData result, string participationId, string poolSize)
    {
        var (name, game) = (GetEnglishName(tournament), tournament.game);
        _ctx.Analytics.GameStats(
            tournament.id, name, tournament.systemName, participationId, game.name.ToLowerInvariant(), result.Score, poolSize, result.Stats);
        _ctx.Analytics.GameEnd(
            tournament.id, name, tournament.systemName, Lower(entryType), participationId, game.scene, result.Score, poolSize);
    }

    void ReportRoom(MultipassTournamentParticipationData participation, string poolSize)
    {
        var tournament = participation.tournament;
        _ctx.Analytics.RoomStart(
            tournament.id, GetEnglishName(tournament), tournament.systemName, tournament.game.type.ToString(), participation.id,
            participation.roomId, participation.roomCreateDateTime, participation.state.Value > TournamentParticipationState.InProgress,
            participation.participantCount, tournament.maxParticipantCount, poolSize);
    }
}
