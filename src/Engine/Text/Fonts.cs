namespace Velkor.Engine.Text;

/// <summary>The game's font in its six weights, and the system's fonts for characters it lacks.</summary>
static class Fonts
{
    // Metrics shared by all weights, relative to the font size.
    public const float Ascent = 0.96875f;
    public const float Descent = 0.2415f;
    public const float CapHeight = 0.7273f;

    static readonly FontFace?[] Faces = new FontFace?[Enum.GetValues<FontWeight>().Length];
    static readonly List<FontFace> EmojiFaces = [];
    static readonly List<FontFace> FallbackFaces = [];
    static readonly HashSet<int> MissingCharacters = [];

    public static FontFace Get(FontWeight weight) => Faces[(int)weight] ??= new FontFace(FontFile.Load(weight));

    /// <summary>Returns a system font that has the character, or null.</summary>
    public static FontFace? FindFallback(int character)
    {
        var faces = SystemFonts.IsEmoji(character) ? EmojiFaces : FallbackFaces;
        if (faces.Find(face => face.Has(character)) is { } existing) return existing;
        if (MissingCharacters.Contains(character)) return null;
        if (SystemFonts.Find(character) is not { } typeface)
        {
            MissingCharacters.Add(character);
            return null;
        }
        faces.Add(new FontFace(typeface));
        return faces[^1];
    }
}
