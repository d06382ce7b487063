using Svg.Skia;

// Reads all SVG drawings of one folder, and writes them to another in the form that Skia loads at once.
var (source, target) = (args[0], args[1]);
foreach (var file in Directory.EnumerateFiles(source, "*.svg", SearchOption.AllDirectories))
{
    try
    {
        var drawing = new SKSvg().Load(file)!;
        var output = Path.Combine(target, Path.ChangeExtension(Path.GetRelativePath(source, file), "skp"));
        Directory.CreateDirectory(Path.GetDirectoryName(output)!);
        using var stream = File.Create(output);
        drawing.Serialize(stream);
    }
    catch (Exception exception)
    {
        // The build shows a line of this form as an error in that file.
        Console.Error.WriteLine($"{Path.GetFullPath(file)}: error: {exception.Message}");
        return 1;
    }
}
return 0;
