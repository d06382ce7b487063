using System.Reflection;
using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>
/// The data file with the game's fonts. It happens to be a .NET assembly, of which one resource is read:
/// an index of names, offsets and sizes, and the fonts after it. Skia reads them in place.
/// </summary>
static unsafe class FontFile
{
    static readonly Dictionary<string, SKData> _fonts = ReadIndex();

    public static SKTypeface Load(FontWeight weight) => SKTypeface.FromData(_fonts[$"/Assets/Inter-{weight}.ttf"]);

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
