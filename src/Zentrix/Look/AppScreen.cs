using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>
/// The base class of all screens and popups; each has a class of its own. The constructor builds the nodes, and finally adds the screen to
/// them. Sizes and the scene are known from <see cref="Component.OnStart"/> on.
/// </summary>
public abstract class AppScreen : Component
{
    readonly TaskCompletionSource _closed = new();

    /// <summary>Completes when the screen closes, but never if it is destroyed together with its owner.</summary>
    public Task Closed => _closed.Task;

    /// <summary>True when another screen above this one hides the app bar.</summary>
    public bool IsAppBarCovered => Node.Parent is { } place && place.Children.SkipWhile(node => node != Node).Skip(1)
        .Any(node => node.Get<AppScreen>() is not { KeepsAppBarVisible: true });

    /// <summary>Nothing has been opened above it.</summary>
    public bool IsTopmost => Node.Parent is not { } place || place.Children[^1] == Node;

    /// <summary>Whether the app bar of the screen below stays visible and usable.</summary>
    protected virtual bool KeepsAppBarVisible => false;

    /// <summary>The button that Escape clicks. Without one, Escape doesn't close the screen.</summary>
    protected Button? BackButton { get; init; }

    /// <summary>A back button that does nothing but close.</summary>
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
        if (_closed.Task.IsCompleted) return;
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

    /// <summary>Closes with a sound. For <see cref="GoBack"/> of screens without a back button.</summary>
    protected bool Leave()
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

    private protected virtual void OnClosed() { }
}

/// <summary>A screen that returns an answer.</summary>
public abstract class AppScreen<T> : AppScreen
{
    readonly TaskCompletionSource<T?> _answer = new();

    /// <summary>
    /// Null, or the type's default, if the screen closes without an answer. Awaiting code continues before the screen is removed from the
    /// scene.
    /// </summary>
    public Task<T?> Answer => _answer.Task;

    protected void Close(T answer)
    {
        _answer.TrySetResult(answer);
        Close();
    }

    private protected override void OnClosed() => _answer.TrySetResult(default);
}
