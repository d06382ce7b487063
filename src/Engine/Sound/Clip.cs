namespace Velkor.Engine.Sound;

/// <summary>A sound, read when it is first needed, and rendered in the background from its description (see <see cref="RecipeReader"/>).</summary>
public sealed class Clip(string name, string description)
{
    int _played;

    public string Name { get; } = name;

    /// <summary>In seconds.</summary>
    public double Length => Recipe.Length;

    /// <summary>Music is long: it is rendered each time it plays, and belongs to whoever asked for it. Everything else is kept.</summary>
    public bool IsMusic => Recipe.Loop;

    Recipe Recipe => field ??= RecipeReader.Read(description);

    Task<SampleBuffer<short>>?[] Takes => field ??= new Task<SampleBuffer<short>>?[Recipe.Takes.Length];

    /// <summary>Renders what will be kept, so that it is heard at once when it plays.</summary>
    public Task Prepare() => IsMusic ? Task.CompletedTask : Task.WhenAll(Takes.Select((_, index) => Take(index)));

    /// <summary>What to play now: a clip with several takes gives them in turn, and music is played as fast as it is wanted.</summary>
    public Task<SampleBuffer<short>> NextTake(float tempo = 1) => IsMusic
        ? Task.Run(() => Synth.Render(RecipeReader.Read(description, tempo), tune: 1))
        : Take(_played++ % Takes.Length);

    public override string ToString() => Name;

    Task<SampleBuffer<short>> Take(int index) => Takes[index] ??= Task.Run(() => Synth.Render(Recipe, Recipe.Takes[index]));
}
