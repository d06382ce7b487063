namespace Velkor.Engine.Sound;

/// <summary>A sound, rendered in the background from its description (see <see cref="RecipeParser"/>) when it is first needed.</summary>
public sealed class Clip(string name, string description)
{
    int _played;

    public string Name { get; } = name;

    /// <summary>In seconds.</summary>
    public double Length => Recipe.Length;

    /// <summary>
    /// Music is too long to cache: it is rendered for each playback, and the voice that plays it frees it. Other clips are cached.
    /// </summary>
    public bool IsMusic => Recipe.Loops;

    Recipe Recipe => field ??= RecipeParser.Parse(description);

    Task<SampleBuffer<short>>?[] Takes => field ??= new Task<SampleBuffer<short>>?[Recipe.Takes.Length];

    /// <summary>Renders the clip into the cache, so that it starts without delay. Does nothing for music.</summary>
    public Task PrepareAsync() => IsMusic ? Task.CompletedTask : Task.WhenAll(Takes.Select((_, index) => Take(index)));

    /// <summary>The samples to play next. Clips with several takes alternate between them; music is rendered at the given tempo.</summary>
    public Task<SampleBuffer<short>> NextTake(float tempo = 1) => IsMusic
        ? Task.Run(() => Synth.Render(RecipeParser.Parse(description, tempo), tune: 1))
        : Take(_played++ % Takes.Length);

    public override string ToString() => Name;

    Task<SampleBuffer<short>> Take(int index) => Takes[index] ??= Task.Run(() => Synth.Render(Recipe, Recipe.Takes[index]));
}
