using System.Numerics;
using SDL;
using Velkor.Engine.Input;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>Forwards mouse and keyboard events to <see cref="Pointer"/> and <see cref="Keyboard"/>.</summary>
sealed unsafe class WindowEvents(SDL_Window* window)
{
    readonly SDL_Window* _window = window;
    bool _takesText;

    public void Handle(in SDL_Event e, Viewport view)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                App.Pointer.Move(Position(e.motion.x, e.motion.y, view));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                App.Pointer.Press(Position(e.button.x, e.button.y, view));
                break;
            // The system took over the touch for a gesture. SDL sends the button release first, and then the cancellation.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.which == SDL_TOUCH_MOUSEID && SDL_HasEvent(SDL_EventType.SDL_EVENT_FINGER_CANCELED):
                App.Pointer.Cancel();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                App.Pointer.Release(Position(e.button.x, e.button.y, view));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                App.Pointer.Scroll(new Vector2(e.wheel.x, e.wheel.y) * Pointer.WheelStep);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyOf(e.key.key) is var key and not Key.None:
                App.Keyboard.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when KeyOf(e.key.key) is var key and not Key.None:
                App.Keyboard.Release(key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                App.Keyboard.Type(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                App.Keyboard.ReleaseAll();
                App.Pointer.Cancel();
                break;
        }
    }

    /// <summary>Enables text input while a text field has the focus.</summary>
    public void UpdateTextInput()
    {
        if (_takesText == App.Keyboard.WantsText) return;
        _takesText = App.Keyboard.WantsText;
        if (_takesText) SDL_StartTextInput(_window);
        else SDL_StopTextInput(_window);
    }

    Vector2 Position(float x, float y, Viewport view) => view.ToScreen(new Vector2(x, y) * SDL_GetWindowPixelDensity(_window));

    static Key KeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL or SDL_Keycode.SDLK_LGUI or SDL_Keycode.SDLK_RGUI => Key.Control,
        SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT => Key.Shift,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_D => Key.D,
        SDL_Keycode.SDLK_S => Key.S,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_W => Key.W,
        SDL_Keycode.SDLK_X => Key.X,
        SDL_Keycode.SDLK_Z => Key.Z,
        _ => Key.None,
    };
}
