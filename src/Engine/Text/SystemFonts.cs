using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>Finds an installed font by a character it shall have.</summary>
static class SystemFonts
{
    public static bool IsEmoji(int character) => character >= 0x1F000 && character < 0x20000;

    public static SKTypeface? Find(int character)
    {
        var typeface = SKFontManager.Default.MatchCharacter(character) ?? FindWithFontconfig(character);
        return typeface is not null && new SKFont(typeface).ContainsGlyph(character) ? typeface : null;
    }

    // Our build of Skia for Linux comes without fontconfig, which every desktop has.
    static SKTypeface? FindWithFontconfig(int character)
    {
        if (!OperatingSystem.IsLinux()) return null;
        try
        {
            var wanted = FcNameParse($"{(IsEmoji(character) ? "emoji" : "sans-serif")}:charset={character:x}");
            FcConfigSubstitute(0, wanted, 0);
            FcDefaultSubstitute(wanted);
            var found = FcFontMatch(0, wanted, out _);
            FcPatternDestroy(wanted);
            if (found == 0) return null;

            FcPatternGetInteger(found, "index", 0, out var index);
            var typeface = FcPatternGetString(found, "file", 0, out var file) == 0
                ? SKTypeface.FromFile(Marshal.PtrToStringUTF8(file), index)
                : null;
            FcPatternDestroy(found);
            return typeface;
        }
        catch (DllNotFoundException)
        {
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
    static extern int FcPatternGetString(nint pattern, string name, int place, out nint value);

    [DllImport(Fontconfig)]
    static extern int FcPatternGetInteger(nint pattern, string name, int place, out int value);
}
