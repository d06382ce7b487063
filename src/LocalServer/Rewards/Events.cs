using LocalServer.Competitions;
using LocalServer.Core;

namespace LocalServer.Rewards;

/// <summary>This week's event. Its ID stays the same; clients recognize a new event by its start date.</summary>
static class Events
{
    public static void AddTo(Api api)
    {
        api.Post("event/list", List);
        // Level roads of events. This server has none.
        api.Post("trophy-road/participations/active", _ => Array.Empty<object>());
        api.Post("trophy-road/claim", _ => throw new Refusal("participation_unknown", "There is no such event."));
    }

    static object List(Call call)
    {
        var tournament = Tournaments.OfEvent;
        var start = Calendar.StartOfWeek(call.Now);
        return new[]
        {
            new
            {
                Id = "star-week",
                tournament.Name,
                Type = "tournament",
                StartDate = start,
                EndDate = start + Calendar.Week,
                Enabled = true,
                Data = new { TournamentId = tournament.Id },
            },
        };
    }
}
