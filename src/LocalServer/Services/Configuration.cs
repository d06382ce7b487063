using LocalServer.Competitions;
using LocalServer.Core;
using LocalServer.Money;

namespace LocalServer.Services;

/// <summary>Sends the client its configuration.</summary>
static class Configuration
{
    public static void AddTo(Api api)
    {
        api.Post("config/provision", Provision, signedIn: false);
        api.Post("config/global", Global);
    }

    static object Provision(Call call)
    {
        var anyVersion = new { Hard = "0.0.0", Soft = "0.0.0" };
        return new { MinVersion = new { Android = anyVersion, Ios = anyVersion } };
    }

    static object Global(Call call) => new
    {
        TierId = "main",
        TournamentId = Tournaments.All[0].Id,
        PaymentMethods = new[] { "paypal", "pix" },
        GroupTournamentMap = new { },
        Ab = new
        {
            Default = new
            {
                Ad = new
                {
                    BeforeGame = new { Type = "interstitial", Count = 1, GamesCount = 3 },
                    InGame = new { Type = "banner", Count = 0, GamesCount = 0 },
                    AfterGame = new { Type = "interstitial", Count = 0, GamesCount = 0 },
                },
                Tournament = new
                {
                    Id = "main",
                    Ids = Tournaments.All.Select(tournament => tournament.Id),
                    HiddenAdsVersions = Array.Empty<string>(),
                    ActiveParticipationLimit = -1,
                    MatchmakingDivisions = Array.Empty<uint>(),
                },
                WelcomePush = new
                {
                    Enabled = true,
                    DelayBetween = 4 * 60 * 60,
                    PushLocalizeKeys = new[] { "Notifications.Welcome1", "Notifications.Welcome2", "Notifications.Welcome3" },
                },
                Misc = new { RateUs = new { Enabled = true }, Withdraw = new { MinAmount = Withdrawals.MinCents / 100m } },
            },
            Groups = new { Ad = new { }, Tournament = new { }, WelcomePush = new { }, Misc = new { } },
        },
    };
}
