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
        // Atomic write: another build may write the same file now, and a partial file would count as complete.
        var draft = $"{output}.{Environment.ProcessId}";
        using (var stream = File.Create(draft))
            drawing.Serialize(stream);
        File.Move(draft, output, overwrite: true);
    }
    catch (Exception exception)
    {
        // MSBuild shows a line in this format as an error in that file.
        Console.Error.WriteLine($"{Path.GetFullPath(file)}: error: {exception.Message}");
        return 1;
    }
}
return 0;
