/*
 * Copies the server's answers into lasting records of games, tournaments and participations. The
 * CreateOrUpdate methods reuse the record with the answer's id or make one, and the Read methods
 * convert prices and prizes. A participation takes the longest path: find its tournament, check
 * the size of the room, fill the standings from scores and prizes, sum the player's own share,
 * then set the state.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments;

// Makes records of the server's answers. A record stays the same object for as long as it is held.
public sealed partial class TournamentStore
{
    /// <summary>
    /// A known game is changed in place, so tournaments pointing to it see the new values at once.
    /// An index of -1 means the id is new, and the record is appended.
    /// </summary>
    void CreateOrUpdateGame(GameResponseData answer)
    {
        var index = Games.ToList().FindIndex(game => game.id == answer.id);
        var game = index < 0 ? new() { id = answer.id } : Games[index];
        // One string feeds two fields: type is looked up from it, while scene keeps it as received
        // and serves GetNextNumber as the key of a sequence.
        var type = answer.game_type ?? "";
        game.name = answer.name ?? "";
        game.type = GameType.Find(type);
        game.scene = type;
        game.gameplay = answer.gameplay;
        if (index < 0) Games.Add(game);
        else Games[index] = game;
    }

    /// <summary>
    /// The first game with the id wins. UpdateTournamentAsync reloads the game list beforehand if
    /// the id is missing, to avoid the exception.
    /// </summary>
    GameData GetGame(string id, string tournamentId) => Games.FirstOrDefault(game => game.id == id)
        ?? throw new InvalidDataException($"Tournament {tournamentId} is played in \"{id}\", which is not among the games");

    // Tournaments

    Tournament CreateOrUpdateTournament(TournamentResponseData answer)
    {
        // An unknown game or an out-of-range time throws here, while the stored record is still
        // unchanged.
        var game = GetGame(answer.game_id, answer.id);
        var nextFreeEntry = DateTimeOffset.FromUnixTimeSeconds(answer.ad_start_available_at);
        var tournament = Tournaments.GetValueOrDefault(answer.id) ?? new() { id = answer.id, game = game };
        tournament.game = game;
        tournament.name = answer.name ?? "";
        tournament.systemName = answer.system_name ?? "";
        tournament.enabled = answer.enabled;
        tournament.orderIndex = answer.order_index;
        tournament.unlockLevel = answer.unlock_level;
        tournament.adStartAvailableAt = nextFreeEntry;
        // Price and prizes are built anew from each answer, unlike the tournament that holds them,
        // so they must be read through the tournament to be current.
        tournament.entryCost = Read(answer.start_price);
        tournament.maxPassCount = answer.max_participant_passes;
        tournament.maxParticipantCount = answer.room_size;
        tournament.prizes = Read(answer.rewards ?? []);
        tournament.totalPrize = tournament.prizes.GetTotal();
        Tournaments[answer.id] = tournament;
        return tournament;
    }

    static EntryCost Read(TournamentEntryCostResponseData cost) => new(
        cost.ticket, cost.token, cost.ad_allowed, cost.ad_count,
        [.. (cost.options ?? []).Select(option => new EntryOption(option.token, option.ticket, option.medal_multiplier))]);

    /// <summary>
    /// low_place closes a tier and the next begins one place further down: 0, 4 and 19 yield the
    /// ranges 0–0, 1–4 and 5–19. The answer must list the tiers from the top.
    /// </summary>
    static PrizeTier[] Read(RewardResponseData[] prizes) => [.. prizes.Select((prize, index) =>
        new PrizeTier(Read(prize), index == 0 ? 0 : prizes[index - 1].low_place + 1, prize.low_place))];

    /// <summary>
    /// The prize itself takes its medals from lb_medals_ad, its options from lb_medals.
    /// </summary>
    static Prize Read(RewardResponseData prize) => new()
    {
        experience = prize.experience,
        experiencePercent = prize.experience_percent,
        tickets = prize.ticket,
        tokens = prize.token,
        medals = prize.lb_medals_ad,
        options = [.. (prize.options ?? []).Select(option =>
            new PrizeOption(option.token, option.ticket, option.medal_multiplier, option.lb_medals, option.experience))],
    };

    // Participations

    async Task<Participation> CreateOrUpdateParticipationAsync(ParticipationResponseData answer)
    {
        // A tournament that isn't stored is requested by its id, since the regular update asks
        // just for stored ones.
        var tournament = Tournaments.GetValueOrDefault(answer.tournament_id) ?? await UpdateTournamentAsync(answer.tournament_id);
        // More results than places would run past the end of the array in FillRoom. A missing list
        // compares as false and is treated as empty further down.
        if (answer.room_results?.Length > tournament.maxParticipantCount)
            throw new InvalidDataException($"Participation {answer.id} has more players than its room has places");

        // The await may let other updates run, so the lookup waits until after it and finds what
        // they stored.
        var participation = Participations.GetValueOrDefault(answer.id);
        // Noted now, because participation is no longer null after the next statement.
        var isNew = participation is null;
        // What an entry keeps for good is set here; the lines after it assign what later answers
        // may change. GetNextNumber sees just the other participations, as this one isn't stored
        // yet.
        participation ??= new()
        {
            id = answer.id,
            number = GetNextNumber(tournament.game),
            tournament = tournament,
            createDateTime = FromUnixTime(answer.create_unix_time),
            roomCreateDateTime = FromUnixTime(answer.room_create_unix_time),
            roomId = answer.room_id ?? "",
            entryOptionIndex = answer.entry_option_index,
        };
        participation.passCount = answer.pass_count;
        participation.roomCloseDateTime = FromUnixTime(answer.room_close_unix_time);
        participation.matchmakingDivision = answer.Division;
        FillRoom(participation, answer.room_results ?? []);
        // Comes after FillRoom, so whoever reacts to the state reads standings and prize from the
        // same answer.
        participation.state.Value = ReadState(answer.reward);

        Participations[answer.id] = participation;
        if (isNew) tournament.participations.Add(participation);
        return participation;
    }

    /// <summary>
    /// Ranks the results by score over a full set of places. With scores 50, 80 and 80 in a room of
    /// five, the two 80s take places 1 and 2, the 50 takes place 3, and places 4 and 5 keep a
    /// default user beside their reward.
    /// </summary>
    void FillRoom(Participation participation, ParticipationResponseData.LeaderboardPlace[] results)
    {
        var tournament = participation.tournament;
        var places = new Standing[tournament.maxParticipantCount];
        for (var place = 0; place < places.Length; place++)
            places[place] = new(default, tournament.prizes.GetPrize(place) with { experiencePercent = 0 });

        // Among equals the order is the server's.
        foreach (var (index, result) in results.OrderByDescending(result => result.score).Index())
        {
            // The reward was put there by the first loop, so it belongs to the place and not to
            // the result.
            var reward = places[index].reward;
            var user = new RankedPlayer
            {
                id = result.id,
                name = result.name,
                avatarImage = result.avatar_image,
                place = (uint)index + 1,
                score = result.score,
                isOwn = result.id == session.PlayerId,
                isAdPayed = result.ad_payment,
                medalsMultiplayer = result.medal_multiplier,
                medalMultiplierModifier = result.medal_multiplier_modifier,
            };
            places[index] = new(user, reward with { medalsTotal = MultiplyMedals(reward, result.medal_multiplier) });
        }
        // The number of results, not the size of the room, which is the length of standings.
        participation.participantCount = results.Length;
        participation.standings = places;
        FillOwnResult(participation, [.. places.Where(place => place.user.isOwn)]);
    }

    static void FillOwnResult(Participation participation, Standing[] own)
    {
        // The player may hold several places, and the first in ranking order is the best. If there
        // is none, score and place stay 0.
        var best = own.FirstOrDefault();
        participation.ownBestScore = best.user.score;
        participation.ownBestPlace = best.user.place;
        participation.ownPrize = own.Aggregate(default(Prize), (total, place) => Add(total, place.reward));
    }

    /// <summary>
    /// Reads medalsTotal but writes medals, so the player's sum includes the multipliers. Rewards
    /// of 20 medals tripled and 5 unmultiplied add up to 65.
    /// </summary>
    static Prize Add(Prize total, Prize prize) => new()
    {
        experience = total.experience + prize.experience,
        tickets = total.tickets + prize.tickets,
        tokens = total.tokens + prize.tokens,
        medals = total.medals + prize.medalsTotal,
    };

    /// <summary>Only where the tournament has prizes by entry option does the entry count.</summary>
    static uint MultiplyMedals(Prize reward, uint multiplier) =>
        reward.options is { Length: > 0 } && multiplier > 0 ? reward.medals * multiplier : reward.medals;

    /// <summary>
    /// An answer without a reward is InProgress whatever is_claimed says, because that case is
    /// tested first.
    /// </summary>
    static ParticipationState ReadState(
        ParticipationResponseData.RewardState reward) => reward switch
    {
        { is_rewarded: false } => ParticipationState.InProgress,
        { is_claimed: false } => ParticipationState.Results,
        _ => ParticipationState.Claimed,
    };

    /// <summary>
    /// One more than the highest number among participations in games with the same scene, or 1 if
    /// there are none. Taking the highest instead of the count avoids reusing a number when older
    /// participations are gone.
    /// </summary>
    uint GetNextNumber(GameData game) => 1 + Participations.Values
        .Where(other => other.tournament.game.scene == game.scene).Select(other => other.number).DefaultIfEmpty().Max();

    /// <summary>
    /// Yields UTC, which the wait for a room's closing is reckoned in.
    /// </summary>
    static DateTime FromUnixTime(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;
}
