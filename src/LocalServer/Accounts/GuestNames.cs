namespace LocalServer.Accounts;

/// <summary>Names for players who have not chosen one yet, as in "Sunny Otter 42".</summary>
static class GuestNames
{
    static readonly string[] Moods = ["Brave", "Bright", "Calm", "Clever", "Cosmic", "Happy", "Lucky", "Mighty", "Nimble", "Quick", "Sunny", "Swift"];
    static readonly string[] Animals = ["Badger", "Falcon", "Fox", "Koala", "Lynx", "Otter", "Panda", "Puffin", "Raven", "Tiger", "Turtle", "Wolf"];

    public static string Next() =>
        $"{Random.Shared.GetItems(Moods, 1)[0]} {Random.Shared.GetItems(Animals, 1)[0]} {Random.Shared.Next(10, 100)}";
}
