using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.World;

namespace Velkor.Zentrix.Games.Match3.Effects;

/// <summary>A flash of lightning: it jumps a few times, and is gone.</summary>
sealed class Bolt : Component
{
    const float Seconds = 0.2f;
    const float JumpSeconds = 0.045f;
    const float PieceLength = 55;

    readonly LineShape _light;
    readonly LineShape _core = new() { Width = 7 };
    readonly Vector2 _from;
    readonly Vector2 _to;
    float _age;
    float _nextJump;

    public Bolt(Vector2 from, Vector2 to, Color color)
    {
        (_from, _to) = (from, to);
        _light = new() { Width = 26, Color = color.WithAlpha(0.5f) };
        var node = new Node("Bolt");
        node.Add(_light);
        node.Add(_core);
        node.Add(this);
    }

    protected override void OnEnabled() => Jump();

    protected override void OnUpdate()
    {
        _age += App.Clock.DeltaTime;
        if (_age >= Seconds) Node.Destroy();
        else if (_age >= _nextJump) Jump();
    }

    void Jump()
    {
        _nextJump += JumpSeconds;
        var way = _to - _from;
        var count = Math.Max(2, (int)(way.Length() / PieceLength));
        var aside = new Vector2(-way.Y, way.X) / way.Length();
        _light.Points = _core.Points = [.. Enumerable.Range(0, count + 1).Select(i =>
            Vector2.Lerp(_from, _to, (float)i / count) + aside * (i == 0 || i == count ? 0 : (Random.Shared.NextSingle() - 0.5f) * PieceLength))];
    }
}
