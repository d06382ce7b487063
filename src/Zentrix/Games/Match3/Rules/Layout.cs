namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>
/// An initial field, drawn as text: letters are colors, - | * ! mark special tiles, dots are random, and # is locked. Rows above the
/// field fall in when there is room.
/// </summary>
public sealed class Layout(params string[] rows)
{
    static readonly Dictionary<TileType, char> Marks = new()
    {
        [TileType.SpecialVerticalRocket] = '|',
        [TileType.SpecialHorizontalRocket] = '-',
        [TileType.SpecialBomb] = '*',
        [TileType.SpecialLightning] = '!',
    };

    /// <summary>
    /// For the two swaps of the tutorial: (3, 1) and (2, 1) make a match, and then (4, 3) and (4, 2) make a match of four, whichever tiles
    /// fall in.
    /// </summary>
    public static readonly Layout Tutorial = new(
        ".  .  r  .  .  .  .",
        ".  .  g  .  .  .  .",
        ".  .  y  .  .  .  .",
        "o  p  p  g  b  r  b",
        "r  p  b  r  y  p  r",
        "r  b  p  g  p* r  o",
        "o  r  o  y  b  o! y",
        "y  p  o  b  r- b  g",
        "o  y  b  o  y  y  g!",
        "g  p  y  g  y  r  r");

    /// <summary>For developers: the special tile goes off when it is swapped with the tile below it.</summary>
    public static Layout With(TileType special) => new(
        "b  g  b  g  b  g  b",
        "g  b  g  b  g  b  g",
        $"b  g  b  y{Marks[special]} b  g  b",
        "g  y  y  b  y  y  g",
        "b  g  b  y  b  g  b",
        "g  b  g  y  g  b  g",
        "b  g  b  g  b  g  b");

    /// <summary>Returns the tiles that fall into this column, the lowest first; null stands for a random one.</summary>
    public IEnumerable<Tile?> Column(int x) => rows.Reverse().Select(row => Read(row.Split(' ', StringSplitOptions.RemoveEmptyEntries)[x]));

    static Tile? Read(string sign)
    {
        if (sign == ".") return null;
        if (sign == "#") return Tile.Locked;
        var color = Enum.GetValues<TileColor>().First(color => char.ToLowerInvariant(color.ToString()[0]) == sign[0]);
        return new(color, sign.Length == 1 ? TileType.Simple : Marks.First(mark => mark.Value == sign[1]).Key);
    }
}
