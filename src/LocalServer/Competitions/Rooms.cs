using LocalServer.Core;
using LocalServer.Money;
using LocalServer.Rewards;

namespace LocalServer.Competitions;

/// <summary>Ranks each played game among rivals, and pays its prize once the room is full.</summary>
static class Rooms
{
    const int LatestShown = 50;
    const int MaxClaimsAtOnce = 500;

    public static void AddTo(Api api)
    {
        api.AddMigrations("room_rivals", """
            create table if not exists room_rivals (
                pass text not null references passes (id) on delete cascade,
                rival integer not null,
                score integer not null,
                free integer not null,
                joins integer not null,
                primary key (pass, rival)
            ) without rowid
            """);
        api.Post("multipass-tournament/commit", Commit);
        api.Post("multipass-tournament/participation/info", call => Describe(call, Find(call, call.Text("participation_id"))));
        api.Post("multipass-tournament/participation/active", call =>
            FindParticipations(call, claimed: false).Select(participation => Describe(call, participation)));
        api.Post("multipass-tournament/participation/history", call =>
            FindParticipations(call, claimed: true).Select(participation => Describe(call, participation)));
        api.Post("multipass-tournament/participation/claim", Claim);
        api.Post("multipass-tournament/participation/claim-slice-v2", ClaimMany);
    }

    static object Commit(Call call)
    {
        var tournament = Tournaments.Of(call.Text("tournament_id"));
        var score = call.Number("score");
        var pass = Passes.Find(call);
        if (pass?.Tournament != tournament.Id)
        {
            // A retry after a restart of the client: it submits the same score again.
            if (FindParticipations(call, Passes.FindIdByKey(call)).LastOrDefault() is { } participation
                && (participation.Tournament, participation.Score) == (tournament.Id, score))
                return Describe(call, participation, LevelRoad.Progress(call));
            throw new Refusal("pass_missing", "This game is not open any more.");
        }

        tournament.Game.Check(score, seconds: call.Now - pass.Opened);
        Rank(call, pass, tournament, score);
        return Describe(call, Find(call, pass.Id), LevelRoad.Progress(call));
    }

    /// <summary>Turns the pass into a participation: fills a room with rivals and calculates the prize.</summary>
    public static void Rank(Call call, Pass pass, Tournament tournament, uint score)
    {
        call.Data.Run($"update passes set score = {score}, played = {call.Now} where id = {pass.Id}");
        var rivals = Rivals.FillRoom(call, pass, tournament);
        foreach (var rival in rivals)
            call.Data.Run($"insert into room_rivals values ({pass.Id}, {rival.Number}, {rival.Score}, {rival.Free}, {rival.Joins})");

        // The result is fixed now; the rivals and the prize only appear later.
        var prize = Prize.Of(place: 1 + rivals.Count(rival => rival.Score > score), tournament.Prizes);
        // A game with 0 points may still be refunded, so it doesn't make the rivals easier.
        if (score > 0)
            Winnings.Add(call, tournament, prize);
        call.Data.Run($"""
            update passes set
                room_opened = {rivals.Min(rival => rival.Joins)},
                room_closes = {Math.Max(call.Now, rivals.Max(rival => rival.Joins))},
                cents = {prize.Cents},
                gems = {prize.Gems},
                medals = {prize.Medals * Tournament.MedalMultiplier(pass.Price is null)}
            where id = {pass.Id}
            """);
    }

    static object Claim(Call call)
    {
        var participation = Find(call, call.Text("participation_id"));
        if (!TryPay(call, participation))
            throw new Refusal("prize_not_open", "This prize is not open, or it was claimed before.");
        return new { Balance = Wallet.Balance(call) };
    }

    static object ClaimMany(Call call)
    {
        var paid = new List<string>();
        foreach (var id in call.Texts("participation_ids").Distinct().Take(MaxClaimsAtOnce))
            if (FindParticipations(call, id).SingleOrDefault() is { } participation && TryPay(call, participation))
                paid.Add(id);
        return new { Ids = paid, Balance = Wallet.Balance(call) };
    }

    static bool TryPay(Call call, Participation participation)
    {
        if (participation.Claimed || participation.RoomCloses > call.Now)
            return false;
        call.Data.Run($"update passes set claimed = 1 where id = {participation.Id}");
        Prize.Pay(call, participation.Cents, participation.Gems, "tournament", participation.Id);
        return true;
    }

    static object Describe(Call call, Participation participation, object? levelProgress = null)
    {
        var own = call.Data.Rows($"select name, avatar from players where id = {call.Player}",
            row => new RoomRow(
                call.Player, row.GetString(0), row.GetString(1), participation.Score, AdPayment: participation.Price is null));
        var isFull = participation.RoomCloses <= call.Now;
        var rivals = call.Data.Rows($"""
            select rival, score, free from room_rivals where pass = {participation.Id} and ({isFull} or joins <= {call.Now})
            """, row =>
        {
            var rival = Rivals.All[row.GetInt32(0)];
            return new RoomRow(rival.Id, rival.Name, rival.Avatar, row.GetInt64(1), AdPayment: row.GetBoolean(2));
        });
        return new
        {
            participation.Id,
            TournamentId = participation.Tournament,
            RoomId = participation.Id,
            PassCount = 1,
            Reward = new { IsRewarded = isFull, IsClaimed = participation.Claimed },
            // On a tie, the player ranks first, as in the calculation of the prize.
            RoomResults = own.Concat(rivals).OrderByDescending(row => row.Score),
            CreateUnixTime = participation.Played,
            RoomCreateUnixTime = participation.RoomOpened,
            RoomCloseUnixTime = participation.RoomCloses,
            EntryOptionIndex = participation.Price ?? 0,
            TrophyRoad = levelProgress,
        };
    }

    static Participation Find(Call call, string id) =>
        FindParticipations(call, id).SingleOrDefault() ?? throw new Refusal("participation_unknown", "There is no such game.");

    /// <summary>The player's latest participations, oldest first. Skips unknown tournaments, which come from a newer version.</summary>
    static IEnumerable<Participation> FindParticipations(Call call, string? id = null, bool? claimed = null) => call.Data.Rows($"""
        select id, tournament, price, score, played, room_opened, room_closes, cents, gems, claimed from passes
        where player = {call.Player} and score is not null and ({id} is null or id = {id}) and ({claimed} is null or claimed = {claimed})
        order by number desc limit {LatestShown}
        """,
        row => new Participation(row.GetString(0), row.GetString(1), row.IsDBNull(2) ? null : row.GetInt32(2), row.GetInt64(3),
            call.ClampDueTime(row.GetInt64(4), 0), call.ClampDueTime(row.GetInt64(5), Rivals.MaxWaitSeconds), call.ClampDueTime(row.GetInt64(6), Rivals.MaxWaitSeconds),
            row.GetInt64(7), row.GetInt64(8), row.GetBoolean(9)))
        .Where(participation => Tournaments.Find(participation.Tournament) is not null).Reverse();
}
