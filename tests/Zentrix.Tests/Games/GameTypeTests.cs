/*
 * Checks that looking up a game ignores case, also accepts other spellings such as
 * "classic_block_puzzle", and gives the type None, not null, for unknown or empty text.
 */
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
    public void Find_matches_the_name_or_a_keyword_and_returns_None_otherwise(string text, string game) =>
        Assert.Equal(game, GameType.Find(text).Name);
}
