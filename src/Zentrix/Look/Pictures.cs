using Velkor.Engine.Art;

namespace Velkor.Zentrix.Look;

/// <summary>The product's drawings, by folder and file name.</summary>
public static class Pictures
{
    public static Picture Icon(string name) => Find($"Icons/{name}");

    public static Picture Item(string name) => Find($"Items/{name}");

    public static Picture Find(string path) => Picture.FromResource(typeof(Pictures).Assembly, $"Art/{path}.svg");
}
