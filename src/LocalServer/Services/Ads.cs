using LocalServer.Core;

namespace LocalServer.Services;

/// <summary>Counts the ads that were watched.</summary>
static class Ads
{
    public static void AddTo(Api api)
    {
        api.AddMigrations("ads", """
            create table if not exists ads (
                player text not null references players on delete cascade,
                revenue real not null,
                at integer not null
            );
            create index if not exists ads_by_player on ads (player, revenue)
            """);
        api.Post("ads/watch", Watch);
    }

    public static (long Count, double Revenue) Of(Call call) => (
        call.Data.Value<long>($"select count(*) from ads where player = {call.Player}"),
        call.Data.Value<double>($"select sum(revenue) from ads where player = {call.Player}"));

    static void Watch(Call call) =>
        call.Data.Run($"insert into ads values ({call.Player}, {Math.Max(0, call.Real("revenue"))}, {call.Now})");
}
