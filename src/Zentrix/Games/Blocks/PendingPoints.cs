using System.Numerics;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Points that are earned, but not yet added to the score, since the combo grows first.</summary>
sealed class PendingPoints(BlocksGame game) : BaseDisposable
{
    const double ComboDelay = 0.5;

    /// <summary>Lets the player see the combo's message before the points.</summary>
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

    /// <summary>
    /// Runs shortly after a clear, so that the player sees the combo grow, but always before the next drop, which may end the combo.
    /// </summary>
    public void GrowCombo()
    {
        if (_growth is null) return;
        _growth.Dispose();
        _growth = null;
        // The tutorial has no combo, and after game over there is nothing left to multiply.
        if (game.Tutorial is null && !game.IsOver) game.Scene.Combo.Grow();
    }

    /// <summary>Ends the combo, and cancels an increase that is still pending.</summary>
    public void EndCombo()
    {
        _growth?.Dispose();
        _growth = null;
        game.Scene.Combo.Reset();
    }

    /// <summary>Adds all pending points at once, at the end of the game.</summary>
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
