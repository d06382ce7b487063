using System.Reflection;
using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>
/// The file with the game's fonts. It is a .NET assembly from a NuGet package, with one resource that contains an index (names, offsets and
/// sizes), followed by the fonts. Skia reads them without copying.
/// </summary>
static unsafe class FontFile
{
    static readonly Dictionary<string, SKData> PackedFonts = ReadIndex();

    public static SKTypeface Load(FontWeight weight) => SKTypeface.FromData(PackedFonts[$"/Assets/Inter-{weight}.ttf"]);

    static Dictionary<string, SKData> ReadIndex()
    {
        var file = Assembly.LoadFile(Path.Combine(AppContext.BaseDirectory, "Fonts", "Inter.fonts"));
        var resource = (UnmanagedMemoryStream)file.GetManifestResourceStream("!AvaloniaResources")!;
        using var reader = new BinaryReader(resource);
        var indexLength = reader.ReadInt32();
        var data = (nint)resource.PositionPointer + indexLength;
        reader.ReadInt32(); // the version
        var fonts = new Dictionary<string, SKData>();
        for (var count = reader.ReadInt32(); count > 0; count--)
            fonts[reader.ReadString()] = SKData.Create(data + reader.ReadInt32(), reader.ReadInt32());
        return fonts;
    }
}
