using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Onboarding;

/// <summary>The player's first decision: which game to begin with.</summary>
sealed class SelectGameScreen : AppScreen<GameType>
{
    public SelectGameScreen(IEnumerable<GameType> games)
    {
        var cards = games.Select(game => new GameCard(game, () => Close(game)).Node.Grow());
        Stack(
                Image(Pictures.Find("Brand/night")).Fill(),
                Column([Term("Onboarding.ChooseGame", Styles.Title.Centered()), .. cards])
                    .Gap(Room.Large).Pad(new(Room.Side, 2 * Room.Huge, Room.Side, Room.Huge)).Fill().With(new RiseIn()))
            .Fill().Covers().Named("SelectGame").Add(this);
    }
}
