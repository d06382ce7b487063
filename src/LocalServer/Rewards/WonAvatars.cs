using LocalServer.Core;

namespace LocalServer.Rewards;

static class WonAvatars
{
    public static void AddTo(Api api) => api.AddMigrations("won_avatars", """
        create table if not exists won_avatars (
            player text not null references players on delete cascade,
            address text not null,
            primary key (player, address)
        ) without rowid
        """);

    public static void Add(Call call, string address) =>
        call.Data.Run($"insert or ignore into won_avatars values ({call.Player}, {address})");

    public static List<string> Of(Call call) =>
        call.Data.Rows($"select address from won_avatars where player = {call.Player}", row => row.GetString(0));
}
