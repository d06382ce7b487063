using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>
/// The data file with the game's fonts. Its container happens to be a .NET assembly, of which one resource is read:
/// an index of names, offsets and sizes, and the fonts after it. The file is mapped once, and Skia reads in place.
/// </summary>
static unsafe class FontFile
{
    static readonly SKData _file = SKData.Create(Path.Combine(AppContext.BaseDirectory, "Fonts", "Inter.fonts"));
    static readonly Dictionary<string, SKData> _fonts = ReadIndex();

    public static SKTypeface Load(FontWeight weight) => SKTypeface.FromData(_fonts[$"/Assets/Inter-{weight}.ttf"]);

    static Dictionary<string, SKData> ReadIndex()
    {
        var container = new PEReader((byte*)_file.Data, (int)_file.Size);
        var resources = container.GetSectionData(container.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress);
        var reader = resources.GetReader();
        reader.Offset = FindResource(container.GetMetadataReader(), "!AvaloniaResources") + sizeof(int); // after its size

        var indexLength = reader.ReadInt32();
        var data = (nint)reader.CurrentPointer + indexLength;
        reader.ReadInt32(); // the version
        var fonts = new Dictionary<string, SKData>();
        for (var count = reader.ReadInt32(); count > 0; count--)
            fonts[reader.ReadSerializedString()!] = SKData.Create(data + reader.ReadInt32(), reader.ReadInt32());
        return fonts;
    }

    static int FindResource(MetadataReader metadata, string name)
    {
        foreach (var handle in metadata.ManifestResources)
        {
            var resource = metadata.GetManifestResource(handle);
            if (metadata.StringComparer.Equals(resource.Name, name)) return (int)resource.Offset;
        }
        throw new InvalidDataException($"The font file has no resource {name}");
    }
}
