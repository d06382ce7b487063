using System.Numerics;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>
/// Pays for what was cleared: first the combo grows, then the points follow. Points still on their way are paid when the
/// game, or this object, comes to its end.
/// </summary>
public sealed class ClearReward : BaseDisposable
{
    const double ComboDelay = 0.5;

    /// <summary>The points let the combo's message go first.</summary>
    const double MessageDelay = 1.2;

    readonly List<Points> _onTheWay = [];
    readonly BlocksCtx _ctx;

    public ClearReward(BlocksCtx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.OnFinish.Subscribe(PayAll));
        AddUnsafe(ctx.Host.Leaving.Subscribe(_ => PayAll()));
    }

    public void Add(uint amount, string praise, Vector2 position)
    {
        if (_ctx.ComboActive.Value) amount = (uint)(_ctx.ComboModificator.Value * amount);
        var points = new Points(amount, praise, position);
        _onTheWay.Add(points);
        After(ComboDelay, () =>
        {
            _ctx.OnIncreaseCombo.Notify();
            if (_ctx.ComboSeries.Value > 1) After(MessageDelay, () => Show(points));
            else Show(points);
        });
    }

    protected override void OnDispose() => PayAll();

    void Show(Points points)
    {
        if (!_onTheWay.Remove(points)) return;
        _ctx.Host.AddPoints(points.Amount);
        _ctx.Messages.ShowPoints(points.Amount, points.Praise, points.Position);
    }

    void PayAll()
    {
        foreach (var points in _onTheWay) _ctx.Host.AddPoints(points.Amount);
        _onTheWay.Clear();
    }

    void After(double seconds, Action action) => AddUnsafe(App.Clock.Game.After(seconds, action));

    sealed class Points(uint amount, string praise, Vector2 position)
    {
        public uint Amount => amount;
        public string Praise => praise;
        public Vector2 Position => position;
    }
}
