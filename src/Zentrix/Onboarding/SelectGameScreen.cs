/*
 * Shows one card for each game passed in, under a title; pressing a card closes the screen with
 * that card's game as the answer.
 */
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Onboarding;

/// <summary>Asks a new player which game to play first.</summary>
sealed class SelectGameScreen : AppScreen<GameType>
{
    public SelectGameScreen(IEnumerable<GameType> games)
    {
        // The query runs once, when the cards are spread into the column.
        var cards = games.Select(game => new GameCard(game, () => Close(game)).Node.Grow());
        FullScreen(
                Column([Term("Onboarding.ChooseGame", Styles.Title.Centered()), .. cards])
                    .Gap(Spacing.Large).Pad(new(Spacing.Side, 2 * Spacing.Huge, Spacing.Side, Spacing.Huge)).Fill().With(new RiseIn()))
            .Named("SelectGame").Add(this);
    }
}
