namespace Velkor.Engine.Input;

/// <summary>The state of the keys, and the typed text.</summary>
public sealed class Keyboard
{
    readonly Queue<(Key Key, bool IsDown, string? Text)> _events = [];
    readonly HashSet<Key> _held = [];
    readonly HashSet<Key> _pressed = [];

    /// <summary>Raised for each press, and again while the key repeats.</summary>
    public event Action<Key>? Pressed;

    public event Action<string>? Typed;

    /// <summary>True while a text field has the focus; the window accepts text input then.</summary>
    public bool WantsText { get; set; }

    public bool IsHeld(Key key) => _held.Contains(key);

    /// <summary>True if the key went down since the last frame. Key repeat doesn't count.</summary>
    public bool WasPressed(Key key) => _pressed.Contains(key);

    /// <summary>Marks a press as handled: <see cref="WasPressed"/> returns false for it.</summary>
    internal void Consume(Key key) => _pressed.Remove(key);

    public void Press(Key key) => _events.Enqueue((key, true, null));

    public void Release(Key key) => _events.Enqueue((key, false, null));

    public void Type(string text) => _events.Enqueue((Key.None, true, text));

    /// <summary>Releases all keys, because a window without the focus gets no key-up events.</summary>
    public void ReleaseAll()
    {
        foreach (var key in _held) Release(key);
    }

    internal void BeginFrame()
    {
        _pressed.Clear();
        if (_events.Count > 0) App.Clock.ResetIdleTime();
        while (_events.TryDequeue(out var next))
        {
            if (next.Text is { } text) OnTyped(text);
            else if (next.IsDown) OnPressed(next.Key);
            else _held.Remove(next.Key);
        }
    }

    void OnTyped(string text) => Guard.Run(() => Typed?.Invoke(text));

    void OnPressed(Key key)
    {
        if (_held.Add(key)) _pressed.Add(key);
        Guard.Run(() => Pressed?.Invoke(key));
    }
}
