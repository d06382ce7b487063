namespace Velkor.Engine.Input;

/// <summary>The keys with functions of their own; all other keys only type text.</summary>
public enum Key
{
    None,
    Escape,
    Enter,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Control,
    Shift,
    A,
    C,
    D,
    S,
    V,
    W,
    X,
    Z,
}
