/*
 * Looks up an installed typeface that has a glyph for a given character. Find asks Skia's font
 * manager first and then, on Linux only, the native fontconfig library. Nothing is remembered
 * here: Fonts stores the faces found and the characters without one.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>Finds an installed font that contains a character.</summary>
static class SystemFonts
{
    /// <summary>
    /// Decides both the list in which Fonts keeps the face and the family requested from
    /// fontconfig. The upper limit is exclusive.
    /// </summary>
    public static bool IsEmoji(int character) => character >= 0x1F000 && character < 0x20000;

    public static SKTypeface? Find(int character)
    {
        var typeface = SKFontManager.Default.MatchCharacter(character) ?? FindWithFontconfig(character);
        // Fontconfig returns the closest font even if it lacks the character, so the glyph is
        // checked.
        return typeface is not null && new SKFont(typeface).ContainsGlyph(character) ? typeface : null;
    }

    // The Skia package for Linux is built without fontconfig, which every desktop has.
    static SKTypeface? FindWithFontconfig(int character)
    {
        if (!OperatingSystem.IsLinux()) return null;
        try
        {
            var pattern = FcNameParse($"{(IsEmoji(character) ? "emoji" : "sans-serif")}:charset={character:x}");
            // Both substitutions must precede FcFontMatch, which expects a completed pattern; 0
            // selects the current configuration.
            FcConfigSubstitute(0, pattern, 0);
            FcDefaultSubstitute(pattern);
            var match = FcFontMatch(0, pattern, out _);
            FcPatternDestroy(pattern);
            if (match == 0) return null;

            FcPatternGetInteger(match, "index", 0, out var index);
            // A result of 0 means that the value was found. The file name belongs to match, which
            // is therefore destroyed only after the typeface is loaded.
            var typeface = FcPatternGetString(match, "file", 0, out var file) == 0
                ? SKTypeface.FromFile(Marshal.PtrToStringUTF8(file), index)
                : null;
            FcPatternDestroy(match);
            return typeface;
        }
        catch (DllNotFoundException)
        {
            // Without the library, the character counts as missing.
            return null;
        }
    }

    const string Fontconfig = "libfontconfig.so.1";

    [DllImport(Fontconfig)]
    static extern nint FcNameParse(string name);

    [DllImport(Fontconfig)]
    static extern int FcConfigSubstitute(nint config, nint pattern, int kind);

    [DllImport(Fontconfig)]
    static extern void FcDefaultSubstitute(nint pattern);

    [DllImport(Fontconfig)]
    static extern nint FcFontMatch(nint config, nint pattern, out int result);

    [DllImport(Fontconfig)]
    static extern void FcPatternDestroy(nint pattern);

    [DllImport(Fontconfig)]
    static extern int FcPatternGetString(nint pattern, string name, int index, out nint value);

    [DllImport(Fontconfig)]
    static extern int FcPatternGetInteger(nint pattern, string name, int index, out int value);
}
