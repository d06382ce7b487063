namespace Velkor.Engine.Sound;

/// <summary>A sound, rendered from its description (see <see cref="RecipeReader"/>) when it is first needed.</summary>
public sealed class Clip
{
    readonly Recipe _recipe;
    Task<short[]>? _samples;

    public Clip(string name, string description)
    {
        Name = name;
        _recipe = RecipeReader.Read(description);
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public double Length => _recipe.Length;

    /// <summary>The samples of the left and the right side in turn; made in the background when first asked for.</summary>
    public Task<short[]> Samples => _samples ??= Task.Run(() => Synth.Render(_recipe));

    public override string ToString() => Name;
}
