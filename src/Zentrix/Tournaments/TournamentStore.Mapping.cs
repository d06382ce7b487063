/*
 * Turns the server's games, tournaments and participations into the models that the store's
 * collections hold. The CreateOrUpdate methods look up the id, fill the model found or a new one,
 * and store it; a game is replaced instead. A tournament needs its game in the list, and a
 * participation needs its tournament, which is fetched if absent. FillRoom then ranks the results
 * against the tournament's prizes, and FillOwnResult sums up the player's own standings.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments;

// Maps server responses to models. Tournaments and participations are updated in place, so references to them stay valid.
public sealed partial class TournamentStore
{
    /// <summary>
    /// Puts a new GameData at the old one's index, so the list keeps its order. A tournament holds
    /// the former object until CreateOrUpdateTournament next assigns its game.
    /// </summary>
    void CreateOrUpdateGame(GameResponseData response)
    {
        var game = new GameData { Id = response.Id, Name = response.Name ?? "", TypeName = response.GameType ?? "", Gameplay = response.Gameplay };
        var index = Games.ToList().FindIndex(known => known.Id == game.Id);
        if (index < 0) Games.Add(game);
        else Games[index] = game;
    }

    /// <summary>
    /// Throws instead of returning null, so no tournament is mapped without a game.
    /// </summary>
    GameData GetGame(string id, string tournamentId) => Games.FirstOrDefault(game => game.Id == id)
        ?? throw new InvalidDataException($"Tournament {tournamentId} is played in \"{id}\", which is not among the games");

    // Tournaments

    Tournament CreateOrUpdateTournament(TournamentResponseData response)
    {
        // Both lines can throw, on an unknown game or a time out of range, so they come before a
        // stored tournament is touched.
        var game = GetGame(response.GameId, response.Id);
        var nextFreeEntry = DateTimeOffset.FromUnixTimeSeconds(response.AdStartAvailableAt);
        var tournament = Tournaments.GetValueOrDefault(response.Id) ?? new() { Id = response.Id, Game = game };
        tournament.Game = game;
        tournament.Name = response.Name ?? "";
        tournament.SystemName = response.SystemName ?? "";
        tournament.Enabled = response.Enabled;
        tournament.OrderIndex = response.OrderIndex;
        tournament.UnlockLevel = response.UnlockLevel;
        tournament.NextFreeEntryAt = nextFreeEntry;
        tournament.EntryCost = Read(response.StartPrice);
        tournament.MaxPassCount = response.MaxParticipantPasses;
        tournament.MaxParticipantCount = response.RoomSize;
        tournament.Prizes = Read(response.Rewards ?? []);
        tournament.TotalPrize = tournament.Prizes.GetTotal();
        Tournaments[response.Id] = tournament;
        return tournament;
    }

    static EntryCost Read(TournamentEntryCostResponseData cost) => new(
        cost.Gems, cost.Cash, cost.AdAllowed, cost.AdCount,
        [.. (cost.Options ?? []).Select(option => new EntryOption(option.Cash, option.Gems, option.MedalMultiplier))]);

    /// <summary>
    /// The server gives just the last place of a tier; the first is one after the previous tier's
    /// last. LowPlace values 0, 2 and 9 give 0–0, 1–2 and 3–9, provided they arrive in ascending
    /// order.
    /// </summary>
    static PrizeTier[] Read(RewardResponseData[] prizes) => [.. prizes.Select((prize, index) =>
        new PrizeTier(Read(prize), index == 0 ? 0 : prizes[index - 1].LowPlace + 1, prize.LowPlace))];

    static Prize Read(RewardResponseData prize) => new()
    {
        Experience = prize.Experience,
        ExperiencePercent = prize.ExperiencePercent,
        Gems = prize.Gems,
        Cash = prize.Cash,
        Medals = prize.Medals,
        Options = [.. (prize.Options ?? []).Select(option =>
            new PrizeOption(option.Cash, option.Gems, option.MedalMultiplier, option.Medals, option.Experience))],
    };

    // Participations

    async Task<Participation> CreateOrUpdateParticipationAsync(ParticipationResponseData response)
    {
        // UpdateTournamentsAsync refreshes known tournaments alone, so a participation may name
        // one that isn't loaded yet.
        var tournament = Tournaments.GetValueOrDefault(response.TournamentId) ?? await UpdateTournamentAsync(response.TournamentId);
        // FillRoom writes the results into an array of MaxParticipantCount places, so a longer
        // list must be refused first. Null results pass, as the comparison is then false.
        if (response.RoomResults?.Length > tournament.MaxParticipantCount)
            throw new InvalidDataException($"Participation {response.Id} has more players than its room has places");

        // Looked up after the await, so that a participation stored meanwhile is found and not
        // made twice.
        var participation = Participations.GetValueOrDefault(response.Id);
        var isNew = participation is null;
        // These values are set once, at creation. The number is drawn before the participation
        // joins the map, so it doesn't count itself.
        participation ??= new()
        {
            Id = response.Id,
            Number = GetNextNumber(tournament.Game),
            Tournament = tournament,
            CreatedAt = FromUnixTime(response.CreateUnixTime),
            RoomOpenedAt = FromUnixTime(response.RoomCreateUnixTime),
            RoomId = response.RoomId ?? "",
            EntryOptionIndex = response.EntryOptionIndex,
        };
        participation.PassCount = response.PassCount;
        participation.RoomClosesAt = FromUnixTime(response.RoomCloseUnixTime);
        participation.MatchmakingDivision = response.Division;
        FillRoom(participation, response.RoomResults ?? []);
        // Set after the room is filled, so observers of the state find the new standings and
        // prize.
        participation.State.Value = ReadState(response.Reward);

        Participations[response.Id] = participation;
        // An updated participation is in the tournament's list already; adding it again would list
        // it twice.
        if (isNew) tournament.Participations.Add(participation);
        return participation;
    }

    /// <summary>
    /// Starts with one standing per place, a default player with that place's prize, so places
    /// nobody holds still show what they bring. Results then overwrite them from the top.
    /// </summary>
    void FillRoom(Participation participation, ParticipationResponseData.LeaderboardPlace[] results)
    {
        var tournament = participation.Tournament;
        var places = new Standing[tournament.MaxParticipantCount];
        for (var place = 0; place < places.Length; place++)
            places[place] = new(default, tournament.Prizes.GetPrize(place) with { ExperiencePercent = 0 });

        // Ties keep the server's order, because the sort is stable.
        foreach (var (index, result) in results.OrderByDescending(result => result.Score).Index())
        {
            // The array index is zero-based and Place counts from one: the highest score goes to
            // places[0] with Place 1.
            var prize = places[index].Prize;
            var player = new RankedPlayer
            {
                Id = result.Id,
                Name = result.Name,
                AvatarImage = result.AvatarImage,
                Place = (uint)index + 1,
                Score = result.Score,
                IsOwn = result.Id == session.PlayerId,
                IsAdPaid = result.AdPayment,
                MedalMultiplier = result.MedalMultiplier,
                MedalMultiplierModifier = result.MedalMultiplierModifier,
            };
            places[index] = new(player, prize with { MedalsTotal = MultiplyMedals(prize, result.MedalMultiplier) });
        }
        // Counts results, so a player listed twice counts twice.
        participation.ParticipantCount = results.Length;
        participation.Standings = places;
        FillOwnResult(participation, [.. places.Where(place => place.Player.IsOwn)]);
    }

    static void FillOwnResult(Participation participation, Standing[] own)
    {
        // Standings are in ranking order, so the first is the best. Without any, score and place
        // are 0, a place no ranked player has.
        var best = own.FirstOrDefault();
        participation.OwnBestScore = best.Player.Score;
        participation.OwnBestPlace = best.Player.Place;
        participation.OwnPrize = own.Aggregate(default(Prize), (total, place) => Add(total, place.Prize));
    }

    /// <summary>
    /// Medals takes in MedalsTotal, the multiplied amount: 30 medals doubled and a plain 10 make
    /// 70. ExperiencePercent, Options and MedalsTotal aren't carried into the sum.
    /// </summary>
    static Prize Add(Prize total, Prize prize) => new()
    {
        Experience = total.Experience + prize.Experience,
        Gems = total.Gems + prize.Gems,
        Cash = total.Cash + prize.Cash,
        Medals = total.Medals + prize.MedalsTotal,
    };

    /// <summary>The entry's multiplier only applies if the tournament has prizes per entry option.</summary>
    static uint MultiplyMedals(Prize prize, uint multiplier) =>
        prize.Options is { Length: > 0 } && multiplier > 0 ? prize.Medals * multiplier : prize.Medals;

    /// <summary>
    /// The order of the cases matters: IsClaimed counts for nothing until IsRewarded is set.
    /// </summary>
    static ParticipationState ReadState(ParticipationResponseData.RewardState reward) => reward switch
    {
        { IsRewarded: false } => ParticipationState.InProgress,
        { IsClaimed: false } => ParticipationState.Results,
        _ => ParticipationState.Claimed,
    };

    /// <summary>
    /// Games of one type share a sequence. An empty one yields 0 from DefaultIfEmpty and so number
    /// 1; numbers 4 and 7 yield 8.
    /// </summary>
    uint GetNextNumber(GameData game) => 1 + Participations.Values
        .Where(other => other.Tournament.Game.TypeName == game.TypeName).Select(other => other.Number).DefaultIfEmpty().Max();

    /// <summary>
    /// Must be UTC, because GetSecondsUntilResults subtracts the UTC clock from the closing time.
    /// </summary>
    static DateTime FromUnixTime(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;
}
