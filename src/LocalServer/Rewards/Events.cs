using LocalServer.Competitions;
using LocalServer.Core;

namespace LocalServer.Rewards;

/// <summary>What is on this week. An event keeps its id; its new start each Monday makes it a new one for the player.</summary>
static class Events
{
    public static void AddTo(Api api)
    {
        api.Post("event/list", List);
        // Roads that belong to an event, which has levels of its own. There is none.
        api.Post("trophy-road/participations/active", _ => Array.Empty<object>());
        api.Post("trophy-road/claim", _ => throw new Refusal("participation_unknown", "There is no such event."));
    }

    static object List(Call call) => Tournaments.All.Where(tournament => tournament.IsEvent).Select(tournament => new
    {
        tournament.Id,
        tournament.Name,
        Type = "tournament",
        StartDate = Calendar.StartOfWeek(call.Now),
        EndDate = Calendar.StartOfWeek(call.Now) + Calendar.Week,
        tournament.Enabled,
        Data = new { TournamentId = tournament.Id },
    });
}
