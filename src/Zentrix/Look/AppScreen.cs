using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>
/// The base class of all screens and popups. The constructor of a derived class builds the nodes, and finally adds the screen to them as a
/// component. Sizes and the scene are known from <see cref="Component.OnStart"/> on.
/// </summary>
public abstract class AppScreen : Component
{
    // The target of the tweens that brighten the background after popups.
    static readonly object Brightening = new();

    readonly TaskCompletionSource _closed = new();
    bool _isClosing;

    /// <summary>Completes when the screen closes, but never if it is destroyed together with its owner.</summary>
    public Task Closed => _closed.Task;

    /// <summary>True when another screen above this one hides the app bar.</summary>
    public bool IsAppBarCovered => Node.Parent is { } parent && parent.Children.SkipWhile(node => node != Node).Skip(1)
        .Any(node => node.Get<AppScreen>() is not { KeepsAppBarVisible: true });

    /// <summary>True when no other screen is open above this one.</summary>
    public bool IsTopmost => Node.Parent is not { } parent || parent.Children[^1] == Node;

    /// <summary>Whether the app bar of the screen below stays visible and usable.</summary>
    protected virtual bool KeepsAppBarVisible => false;

    /// <summary>Whether it dims the screen below. True for popups.</summary>
    protected virtual bool DimsBackground => Node.Get<Panel>() is not null;

    /// <summary>The button that Escape clicks. Without one, Escape does nothing unless <see cref="GoBack"/> is overridden.</summary>
    protected Button? BackButton { get; init; }

    /// <summary>A <see cref="BackButton"/> that closes the screen.</summary>
    protected Button CloseButton
    {
        get => BackButton!;
        init
        {
            BackButton = value;
            value.Clicked += Close;
        }
    }

    bool IsGone => _closed.Task.IsCompleted || !IsAlive;

    public void Close()
    {
        // Code that awaits the answer may close all open screens.
        if (_isClosing) return;
        _isClosing = true;
        // Comes first, because a popup that opens in place of this one ends the brightening.
        if (DimsBackground && IsTopmost) BrightenBackground();
        Node.Destroy();
        OnClosed();
        _closed.TrySetResult();
    }

    /// <summary>Handles Escape. Returns false if the screen ignores it.</summary>
    public virtual bool GoBack()
    {
        if (BackButton is not { IsRunning: true }) return false;
        BackButton.Click();
        return true;
    }

    /// <summary>Closes the screen with a sound, and returns true. Screens without a back button use it for <see cref="GoBack"/>.</summary>
    protected bool CloseWithSound()
    {
        App.Sounds.PlayOnce(Clips.PopupClose);
        Close();
        return true;
    }

    /// <summary>Opens a screen above this one, and destroys it together with this one.</summary>
    protected T Open<T>(T screen) where T : AppScreen
    {
        screen.Node.SetParent(Node);
        return screen;
    }

    /// <summary>Wraps a task so that code awaiting it never continues after the screen has closed.</summary>
    protected Task WhileAlive(Task task) => task.While(() => !IsGone);

    /// <inheritdoc cref="WhileAlive(Task)"/>
    protected Task<T> WhileAlive<T>(Task<T> task) => task.While(() => !IsGone);

    // A new popup dims the background itself, so the dimming of the previous one ends at once.
    protected sealed override void OnCreated()
    {
        if (DimsBackground) App.Tweens.Complete(Brightening);
    }

    /// <summary>Brightens the screen below slowly. Without this, it would flash if another popup opens a few frames later.</summary>
    void BrightenBackground()
    {
        var below = Node.Parent?.Children.TakeWhile(node => node != Node).LastOrDefault(node => node is { IsAlive: true, Active: true });
        if (below is null) return;
        var dimmer = new Node("Dimmer") { SizeDelta = Screen.Size, SkipsLayout = true, Layer = Node.Layer, Parent = below }.Add(new Panel { Style = Palette.Dim });
        dimmer.Node.WorldPosition = Node.WorldPosition;
        App.Tweens.Sequence(Brightening).Append(dimmer.FadeTo(0, Pace.Normal)).Unscaled().OnComplete(dimmer.Node.Destroy);
    }

    private protected virtual void OnClosed() { }
}

/// <summary>A screen that returns an answer.</summary>
public abstract class AppScreen<T> : AppScreen
{
    readonly TaskCompletionSource<T?> _answer = new();
    T? _givenAnswer;

    /// <summary>
    /// The answer, or the type's default if the screen closes without one. Awaiting code continues before the screen is removed from the
    /// scene.
    /// </summary>
    public Task<T?> Answer => _answer.Task;

    protected void Close(T answer)
    {
        _givenAnswer = answer;
        Close();
    }

    private protected override void OnClosed() => _answer.TrySetResult(_givenAnswer);
}
