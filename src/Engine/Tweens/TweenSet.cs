using System.Collections;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Tweens;

/// <summary>Named tweens that a template carries, at rest until someone asks for them: <c>new TweenSet { { "ShowAnim", card.ScaleTo(1, 0.2f) } }</c></summary>
public sealed class TweenSet : Component, IEnumerable<KeyValuePair<string, Tween>>
{
    readonly List<KeyValuePair<string, Tween>> _tweens = [];

    /// <summary>Several tweens may share an id.</summary>
    public void Add(string id, Tween tween)
    {
        tween.BecomePart();
        (tween as Motion)?.ShowBefore();
        _tweens.Add(new(id, tween));
    }

    public void Restart(string id) => ForEach(id, tween => tween.Restart());

    public void Rewind(string id) => ForEach(id, tween => tween.Rewind());

    public void Pause(string id) => ForEach(id, tween => tween.Pause());

    /// <summary>Seconds until the last tween of this id has played one round, its delay included.</summary>
    public double LengthOf(string id) =>
        _tweens.Where(entry => entry.Key == id).Select(entry => entry.Value.FirstEnd).DefaultIfEmpty().Max();

    public IEnumerator<KeyValuePair<string, Tween>> GetEnumerator() => _tweens.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ForEach(string id, Action<Tween> action)
    {
        foreach (var (key, tween) in _tweens)
            if (key == id) action(tween);
    }
}
