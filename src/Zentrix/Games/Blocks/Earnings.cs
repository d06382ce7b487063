using System.Numerics;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Pays for what was cleared: first the combo grows, then the points follow.</summary>
sealed class Earnings(BlocksGame game) : BaseDisposable
{
    const double ComboDelay = 0.5;

    /// <summary>The points let the combo's message go first.</summary>
    const double MessageDelay = 1.2;

    readonly List<Points> _onTheWay = [];

    /// <summary>Points that were earned and haven't been added to the score yet.</summary>
    public uint OnTheWay => (uint)_onTheWay.Sum(points => points.Amount);

    public void Add(uint amount, IEnumerable<ClearedBlock> blocks, string praise, Vector2 position)
    {
        var combo = game.Scene.Combo;
        var points = new Points(combo.Multiply(amount), blocks.Any(block => block.Type == BlockType.Diamond), praise, position);
        _onTheWay.Add(points);
        After(ComboDelay, () =>
        {
            // The lessons pay like any game that begins.
            if (game.Lessons is null) combo.Grow();
            if (combo.Series > 1) After(MessageDelay, () => Pay(points));
            else Pay(points);
        });
    }

    /// <summary>For the end of the game: pays at once what is still on its way.</summary>
    public void PayAll()
    {
        foreach (var points in _onTheWay) game.Host.AddPoints(points.Amount);
        _onTheWay.Clear();
    }

    void Pay(Points points)
    {
        if (!_onTheWay.Remove(points)) return;
        game.Host.AddPoints(points.Amount);
        if (points.HasDiamond) App.Sounds.PlayOnce(Clips.Gem);
        game.Scene.Messages.ShowPoints(points.Amount, points.Praise, points.Position);
    }

    void After(double seconds, Action action) => Own(App.Clock.Game.After(seconds, action));

    sealed record Points(uint Amount, bool HasDiamond, string Praise, Vector2 Position);
}
