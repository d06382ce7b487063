namespace Velkor.Engine.Sound;

/// <summary>A sound, rendered in the background from its description (see <see cref="RecipeReader"/>).</summary>
public sealed class Clip
{
    readonly string _description;
    readonly Recipe _recipe;
    readonly Lazy<Task<SampleBuffer<short>>>[] _takes;
    int _played;

    public Clip(string name, string description)
    {
        (Name, _description) = (name, description);
        _recipe = RecipeReader.Read(description);
        _takes = [.. _recipe.Takes.Select(tune => new Lazy<Task<SampleBuffer<short>>>(() => Task.Run(() => Synth.Render(_recipe, tune))))];
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public double Length => _recipe.Length;

    /// <summary>Music is long: it is rendered each time it plays, and belongs to whoever asked for it. Everything else is kept.</summary>
    public bool IsMusic => _recipe.Loop;

    /// <summary>Renders what will be kept, so that it is heard at once when it plays.</summary>
    public Task Prepare() => IsMusic ? Task.CompletedTask : Task.WhenAll(_takes.Select(take => take.Value));

    /// <summary>What to play now: a clip with several takes gives them in turn, and music is played as fast as it is wanted.</summary>
    public Task<SampleBuffer<short>> NextTake(float tempo = 1) => IsMusic
        ? Task.Run(() => Synth.Render(RecipeReader.Read(_description, tempo), tune: 1))
        : _takes[_played++ % _takes.Length].Value;

    public override string ToString() => Name;
}
