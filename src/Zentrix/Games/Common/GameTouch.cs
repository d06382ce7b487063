using Velkor.Engine.Input;

namespace Velkor.Zentrix.Games.Common;

/// <summary>The player's finger on a game. A pause takes it away, and nothing more is felt of it when the game goes on.</summary>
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
            if (_isDown && e.IsMeant) Released?.Invoke(e);
            LetGo();
        };
        new Node("Touch").Fill().With(area).Add(this);
        Node.Own(host.IsPaused.SubscribeToChanges(_ => LetGo()));
    }

    public event Action<PointerEvent>? Pressed;

    public event Action<PointerEvent>? Moved;

    /// <summary>The player has let go, and neither a pause nor another window has.</summary>
    public event Action<PointerEvent>? Released;

    /// <summary>The finger is gone, whatever took it away.</summary>
    public event Action? Gone;

    void LetGo()
    {
        if (!_isDown) return;
        _isDown = false;
        Gone?.Invoke();
    }
}
