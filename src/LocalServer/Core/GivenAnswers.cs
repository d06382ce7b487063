namespace LocalServer.Core;

/// <summary>Remembers the answer to each idempotency key, so that a repeated request is not done again.</summary>
sealed class GivenAnswers
{
    readonly Database _database;
    readonly Dictionary<string, string> _secret = [];

    public GivenAnswers(Database database, DateTimeOffset now)
    {
        _database = database;
        database.Create("""
            create table if not exists given_answers (
                key text primary key,
                answer text not null,
                at integer not null
            ) without rowid
            """);
        database.Run($"delete from given_answers where at < {now.AddDays(-7).ToUnixTimeSeconds()}");
    }

    public string? Find(string key) =>
        _secret.GetValueOrDefault(key) ?? _database.Value<string>($"select answer from given_answers where key = {key}");

    public void Keep(string key, string answer, Call call)
    {
        if (key == "")
            return;
        if (call.AnswerHoldsToken)
            _secret[key] = answer;
        else
            _database.Run($"insert into given_answers values ({key}, {answer}, {call.Now})");
    }
}
