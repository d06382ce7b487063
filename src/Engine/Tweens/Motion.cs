using System.Numerics;
using System.Runtime.CompilerServices;

namespace Velkor.Engine.Tweens;

/// <summary>A tween from one value to another.</summary>
public abstract class Motion : Tween
{
    Vector2? _from;
    Vector2 _to;
    bool _isRelative;
    bool _takesShorterWay;

    private protected Motion(TweenPlayer player, object target, Vector2 to, double duration)
        : base(player, target, duration) => _to = to;

    /// <summary>Sets the start value and applies it at once. Without it the tween starts from the current value.</summary>
    public Motion From(float value) => From(new Vector2(value));

    /// <inheritdoc cref="From(float)"/>
    public Motion From(Vector2 value)
    {
        _from = value;
        Write(value);
        return this;
    }

    /// <summary>The target value is relative to the start value.</summary>
    public Motion Relative()
    {
        _isRelative = true;
        return this;
    }

    /// <summary>For angles: turns in the shorter direction, by at most 180 degrees.</summary>
    internal Motion ShorterWay()
    {
        _takesShorterWay = true;
        return this;
    }

    private protected abstract Vector2 Read();

    private protected abstract void Write(Vector2 value);

    private protected override void Begin()
    {
        _from ??= Read();
        if (_isRelative) _to += _from.Value;
        if (_takesShorterWay) _to.X = _from.Value.X + MathF.IEEERemainder(_to.X - _from.Value.X, 360);
    }

    private protected override void Show(float progress)
    {
        var from = _from!.Value;
        Write(from + (_to - from) * progress);
    }

    private protected override void Reset()
    {
        if (_from is { } from) Write(from);
    }

    // Stores a float or a Vector2 in a Vector2, so that the same code animates both.
    private protected static Vector2 Pack<T>(T value) where T : unmanaged
    {
        var floats = Vector2.Zero;
        Unsafe.As<Vector2, T>(ref floats) = value;
        return floats;
    }

    private protected static T Unpack<T>(Vector2 floats) where T : unmanaged => Unsafe.As<Vector2, T>(ref floats);
}

sealed class Motion<TTarget, T>(
    TweenPlayer player, TTarget target, Func<TTarget, T> get, Action<TTarget, T> set, T to, double duration)
    : Motion(player, target, Pack(to), duration)
    where TTarget : class
    where T : unmanaged
{
    private protected override Vector2 Read() => Pack(get(target));

    private protected override void Write(Vector2 value) => set(target, Unpack<T>(value));
}
