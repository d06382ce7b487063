using System.Numerics;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Points that were earned and haven't been added to the score yet: first the combo grows, then they follow.</summary>
sealed class PendingPoints(BlocksGame game) : BaseDisposable
{
    const double ComboDelay = 0.5;

    /// <summary>The points let the combo's message go first.</summary>
    const double MessageDelay = 1.2;

    readonly List<Points> _pending = [];
    IDisposable? _growth;

    public uint Total => (uint)_pending.Sum(points => points.Amount);

    public void Add(uint amount, IEnumerable<ClearedBlock> blocks, string praise, Vector2 position)
    {
        var combo = game.Scene.Combo;
        var points = new Points(combo.Multiply(amount), blocks.Any(block => block.Type == BlockType.Diamond), praise, position);
        _pending.Add(points);
        _growth = After(ComboDelay, GrowCombo);
        After(ComboDelay, () =>
        {
            if (combo.Series > 1) After(MessageDelay, () => Score(points));
            else Score(points);
        });
    }

    /// <summary>A moment after a clear, so that the player sees it, but before the next drop, which may end the combo.</summary>
    public void GrowCombo()
    {
        if (_growth is null) return;
        _growth.Dispose();
        _growth = null;
        // The lessons pay like any game that begins, and after the end there is nothing left to multiply.
        if (game.Lessons is null && !game.IsOver) game.Scene.Combo.Grow();
    }

    /// <summary>Also for a clear that it hasn't grown by yet.</summary>
    public void EndCombo()
    {
        _growth?.Dispose();
        _growth = null;
        game.Scene.Combo.Reset();
    }

    /// <summary>For the end of the game: none comes after it.</summary>
    public void ScoreAll()
    {
        foreach (var points in _pending) game.Host.AddPoints(points.Amount);
        _pending.Clear();
    }

    void Score(Points points)
    {
        if (!_pending.Remove(points)) return;
        game.Host.AddPoints(points.Amount);
        if (points.HasDiamond) App.Sounds.PlayOnce(Clips.Gem);
        game.Scene.Messages.ShowPoints(points.Amount, points.Praise, points.Position);
    }

    IDisposable After(double seconds, Action action) => Own(App.Clock.Game.After(seconds, action));

    sealed record Points(uint Amount, bool HasDiamond, string Praise, Vector2 Position);
}
