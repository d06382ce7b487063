using Velkor.Engine.Input;

namespace Velkor.Zentrix.Look;

/// <summary>Makes a click beside a popup's card count as Escape while all text fields are empty.</summary>
sealed class PopupBackground(Node card) : Component
{
    /// <summary>Earlier clicks don't close the popup, because they were meant for the screen below.</summary>
    const double DelaySeconds = 0.5;

    readonly PointerArea _area = new();
    double _shownAt;
    double _ignoredAt = double.NegativeInfinity;
    bool _ignoresClick;

    protected override void OnCreated()
    {
        _area.Pressed += _ => OnPressed();
        _area.Clicked += OnClicked;
        Node.Add(_area);
    }

    // Popups that open during a game are shown after it.
    protected override void OnEnabled() => _shownAt = App.Clock.UnscaledTime;

    void OnPressed()
    {
        var time = App.Clock.UnscaledTime;
        // A click that only activates the window doesn't close the popup either.
        if (App.Lifecycle.WasJustActivated || time - _shownAt < DelaySeconds) _ignoredAt = time;
        // The second click of a double click counts like the first, even of a slow one.
        _ignoresClick = time - _ignoredAt < DelaySeconds;
    }

    /// <summary>Clicks on the card that nothing handles bubble up to here.</summary>
    void OnClicked(PointerEvent e)
    {
        if (_ignoresClick || card.ScreenRect.Contains(e.PressedAt) || card.ScreenRect.Contains(e.Position)) return;
        if (Node.FindAll<TextField>().All(field => field.Text == "")) Node.Get<AppScreen>()?.GoBack();
    }
}
