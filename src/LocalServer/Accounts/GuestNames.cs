using LocalServer.Core;

namespace LocalServer.Accounts;

/// <summary>Random names for new players, such as "SunnyOtter42".</summary>
static class GuestNames
{
    static readonly string[] Moods = ["Brave", "Bright", "Calm", "Clever", "Cosmic", "Happy", "Lucky", "Mighty", "Nimble", "Quick", "Sunny", "Swift"];
    static readonly string[] Animals = ["Badger", "Falcon", "Fox", "Koala", "Lynx", "Otter", "Panda", "Puffin", "Raven", "Tiger", "Turtle", "Wolf"];

    public static string Next(Call call)
    {
        // The upper limit rises until a free name is found.
        for (var end = 100;; end++)
        {
            var name = $"{Random.Shared.GetItems(Moods, 1)[0]}{Random.Shared.GetItems(Animals, 1)[0]}{Random.Shared.Next(10, end)}";
            if (!PlayerNames.IsTaken(call, name))
                return name;
        }
    }
}
