using Svg.Skia;

// Converts the SVG files of a folder to serialized Skia pictures, which load faster because they needn't be parsed.
var (source, target) = (args[0], args[1]);
foreach (var file in Directory.EnumerateFiles(source, "*.svg", SearchOption.AllDirectories))
{
    try
    {
        var drawing = new SKSvg().Load(file)!;
        var output = Path.Combine(target, Path.ChangeExtension(Path.GetRelativePath(source, file), "skp"));
        Directory.CreateDirectory(Path.GetDirectoryName(output)!);
        // Atomic write: another build may write the same file now, and a partial file would count as complete.
        var temporaryFile = $"{output}.{Environment.ProcessId}";
        using (var stream = File.Create(temporaryFile))
            drawing.Serialize(stream);
        File.Move(temporaryFile, output, overwrite: true);
    }
    catch (Exception error)
    {
        // MSBuild shows a line in this format as an error in that file.
        Console.Error.WriteLine($"{Path.GetFullPath(file)}: error: {error.Message}");
        return 1;
    }
}
return 0;
