using Velkor.Zentrix.Games;

namespace Zentrix.Tests.Games;

public sealed class GameTypeTests
{
    [Theory]
    [InlineData("Blocks", "Blocks")]
    [InlineData("FallingBlocks", "FallingBlocks")]
    [InlineData("tankgame", "TankGame")]
    [InlineData("classic_block_puzzle", "Blocks")]
    [InlineData("Match-3", "Match3")]
    [InlineData("Chess", "None")]
    [InlineData("", "None")]
    public void A_game_is_found_by_its_name_or_else_by_what_it_contains(string text, string game) =>
        Assert.Equal(game, GameType.Find(text).Name);
}
