namespace LocalServer.Tests.Rewards;

public class EventTests : ServerTest
{
    [Fact]
    public async Task Each_week_has_its_event_with_a_tournament_that_is_listed_last()
    {
        var player = await GameClient.NewGuest(Server);
        var ended = (await player.Post("event/list"))[0];
        Time.Advance(DateTimeOffset.FromUnixTimeSeconds(ended.GetProperty("end_date").GetInt64()) - Time.GetUtcNow());
        var running = (await player.Post("event/list"))[0];

        Assert.Equal(DayOfWeek.Monday, Time.GetUtcNow().DayOfWeek);
        Assert.Equal(ended.GetProperty("id").GetString(), running.GetProperty("id").GetString());
        Assert.Equal(ended.GetProperty("end_date").GetInt64(), running.GetProperty("start_date").GetInt64());

        var tournament = running.GetProperty("data").GetProperty("tournament_id").GetString();
        await player.Post("multipass-tournament/start", new { tournament_id = tournament, ad_payment = true });
        var listed = (await player.Post("config/global")).GetProperty("ab").GetProperty("default").GetProperty("tournament").GetProperty("ids");
        Assert.Equal(tournament, listed.EnumerateArray().Last().GetString());
    }
}
