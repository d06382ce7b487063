/*
 * Builds the onboarding screens with example data, along with the result table and the free
 * tournament entry that some of them need. Screens that show a player first fill the session
 * through TestRooms, then read from it. Places is also used by the tests of the result screen.
 */
using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Tournaments;
using static Velkor.Engine.Build;

namespace Zentrix.Tests.Onboarding;

/// <summary>Examples of the onboarding screens.</summary>
static class OnboardingExamples
{
    static WelcomeScreen Welcome(TestSession test) => new(test.Services.Analytics, TestFeatures.NewPermission(test), () => { });

    static SelectGameScreen Choice() => new([.. GameType.All.Where(game => game.IsInLobby)]);

    static CreateProfileScreen Profile(TestSession test)
    {
        TestRooms.Name(test.Session.Player);
        // Assigned after TestRooms.Name, so this name is the one that the screen shows.
        test.Session.Player.Name.Value = "BrightWolf11";
        test.Session.Player.AvatarImage.Value = test.Session.Avatars.Free[0];
        foreach (var avatar in test.Session.Avatars.Free) test.Session.Player.Inventory.UnlockedAvatars.Add(avatar);
        return new(test.Session, new PlayerProfile(test.Session, null!));
    }

    static OnboardingGameResultScreen Result(TestSession test)
    {
        TestRooms.Name(test.Session.Player);
        return new(test.Session, new(test.Session), GameType.Blocks, Places(test.Session.PlayerId, ownPlace: 2));
    }

    /// <summary>
    /// Makes ten rows in order of place, with the place itself stored from zero. Only the id
    /// changes in the player's own row, while name, avatar and score stay those of the example
    /// player. With ownPlace 2 the second row gets playerId, position 1 and a last value of 75. An
    /// ownPlace outside 1 to 10 leaves no row for the player.
    /// </summary>
    public static OnboardingGameResult Places(string playerId, int ownPlace) => new([.. Enumerable.Range(1, 10).Select(place =>
    {
        var player = TestRooms.Player(place);
        return new OnboardingGamePlace(
            place == ownPlace ? playerId : player.Id!, player.Name!, player.AvatarImage!, (uint)place - 1, player.Score, 0, place switch { 1 => 100, 2 => 75, 3 => 50, _ => 25 });
    })]);

    static FreeTournamentScreen FreeTournament(TestSession test) => new(test.Session, FreeEntry());

    static RealGamesScreen RealGames(TestSession test)
    {
        var tournament = new TournamentCard(FreeEntry()).FitHeight().Size(984, 0).At(Anchor.Top, y: -500);
        // The card has to be on the screen first, as RealGamesScreen is built around its node.
        test.Show(Stack(tournament).Fill());
        return new(tournament.Node);
    }

    public static TournamentEntry FreeEntry() => new()
    {
        Tournament = TestRooms.Tournament(),
        IsFree = true,
        Theme = EntryTheme.Free,
    };
}
