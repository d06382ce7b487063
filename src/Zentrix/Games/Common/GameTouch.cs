using Velkor.Engine.Input;

namespace Velkor.Zentrix.Games.Common;

/// <summary>Touch input for a game. A pause cancels the current touch, which stays ignored when the game resumes.</summary>
sealed class GameTouch : Component
{
    bool _isDown;

    public GameTouch(GameHost host)
    {
        var area = new PointerArea();
        area.Pressed += e =>
        {
            if (host.IsPaused.Value) return;
            _isDown = true;
            Pressed?.Invoke(e);
        };
        area.Moved += e =>
        {
            if (_isDown) Moved?.Invoke(e);
        };
        area.Released += e =>
        {
            if (_isDown && !e.IsCanceled) Released?.Invoke(e);
            End();
        };
        new Node("Touch").Fill().With(area).Add(this);
        Node.Own(host.IsPaused.SubscribeToChanges(_ => End()));
    }

    public event Action<PointerEvent>? Pressed;

    public event Action<PointerEvent>? Moved;

    /// <summary>Raised when the player lifts the finger, not when a pause or another window cancels the touch.</summary>
    public event Action<PointerEvent>? Released;

    /// <summary>Raised when the touch ends or is canceled.</summary>
    public event Action? Ended;

    void End()
    {
        if (!_isDown) return;
        _isDown = false;
        Ended?.Invoke();
    }
}
