using System.Numerics;
using System.Runtime.CompilerServices;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Tweens;

/// <summary>A value on its way to another one.</summary>
public abstract class Motion : Tween
{
    Vector4? _from;
    Vector4 _to;
    Vector4? _before;
    bool _isRelative;
    bool _isShorterWay;

    private protected Motion(TweenPlayer player, object target, Vector4 to, double duration)
        : base(player, target, duration) => _to = to;

    /// <summary>Starts from this value, which shows at once, and not from what is there at the start.</summary>
    public Motion From(float value) => From(new Vector4(value));

    public Motion From(Vector2 value) => From(new Vector4(value, 0, 0));

    public Motion From(Color value) => From(Pack(value));

    /// <summary>The goal counts from the start value.</summary>
    public Motion Relative()
    {
        _isRelative = true;
        return this;
    }

    /// <summary>For angles: never goes further than half a turn.</summary>
    internal Motion ShorterWay()
    {
        _isShorterWay = true;
        return this;
    }

    /// <summary>Takes back what <see cref="From(float)"/> showed, for a tween that plays later.</summary>
    internal void ShowBefore()
    {
        if (_before is { } before) Write(before);
    }

    private protected abstract Vector4 Read();

    private protected abstract void Write(Vector4 value);

    private protected override void Begin()
    {
        _from ??= Read();
        if (_isRelative) _to += _from.Value;
        if (_isShorterWay) _to.X = _from.Value.X + MathF.IEEERemainder(_to.X - _from.Value.X, 360);
    }

    private protected override void Show(float progress)
    {
        var from = _from!.Value;
        Write(from + (_to - from) * (progress + RoundsBehind));
    }

    private protected override void Reset()
    {
        if (_from is { } from) Write(from);
    }

    // A float, a vector and a colour all are one to four floats in a row.
    private protected static Vector4 Pack<T>(T value) where T : unmanaged
    {
        var floats = Vector4.Zero;
        Unsafe.As<Vector4, T>(ref floats) = value;
        return floats;
    }

    private protected static T Unpack<T>(Vector4 floats) where T : unmanaged => Unsafe.As<Vector4, T>(ref floats);

    Motion From(Vector4 value)
    {
        _before ??= Read();
        _from = value;
        Write(value);
        return this;
    }
}

sealed class Motion<TTarget, T>(
    TweenPlayer player, TTarget target, Func<TTarget, T> get, Action<TTarget, T> set, T to, double duration)
    : Motion(player, target, Pack(to), duration)
    where TTarget : class
    where T : unmanaged
{
    private protected override Vector4 Read() => Pack(get(target));

    private protected override void Write(Vector4 value) => set(target, Unpack<T>(value));
}
