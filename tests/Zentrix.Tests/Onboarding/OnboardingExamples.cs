using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Tournaments;
using static Velkor.Engine.Build;

namespace Zentrix.Tests.Onboarding;

/// <summary>Examples of the onboarding screens.</summary>
static class OnboardingExamples
{
    static WelcomeScreen Welcome(TestSession page) => new(page.Services.Analytics, TestLeaderboards.NewPermission(page), () => { });

    static SelectGameScreen Choice() => new([GameType.Blocks, GameType.Match3]);

    static CreateProfileScreen Profile(TestSession page)
    {
        TestRooms.Name(page.Session.Player);
        page.Session.Player.Name.Value = "BrightWolf11";
        page.Session.Player.AvatarImage.Value = page.Session.Avatars.Free[0];
        foreach (var face in page.Session.Avatars.Free) page.Session.Player.Inventory.OpenedAvatars.Add(face);
        return new(page.Session, new PlayerProfile(page.Session, null!));
    }

    static OnboardingGameResultScreen Result(TestSession page)
    {
        TestRooms.Name(page.Session.Player);
        return new(page.Session, new(page.Session), GameType.Blocks, Places(page.Session.PlayerId, ownPlace: 2));
    }

    public static OnboardingGameResult Places(string playerId, int ownPlace) => new([.. Enumerable.Range(1, 10).Select(place =>
    {
        var player = TestRooms.Player(place);
        return new OnboardingGamePlace(
            place == ownPlace ? playerId : player.Id!, player.Name!, player.AvatarImage!, (uint)place - 1, player.Score, 0, place switch { 1 => 100, 2 => 75, 3 => 50, _ => 25 });
    })]);

    static FreeTournamentScreen FreeTournament(TestSession page) => new(page.Session, FreeEntry());

    static RealGamesScreen RealGames(TestSession page)
    {
        var tournament = new TournamentCard(FreeEntry()).FitHeight().Size(984, 0).At(Anchor.Top, y: -500);
        page.Show(Stack(tournament).Fill());
        return new(tournament.Node);
    }

    public static TournamentEntry FreeEntry() => new()
    {
        Tournament = TestRooms.Tournament(),
        IsFree = true,
        Theme = EntryTheme.Yellow,
    };
}
