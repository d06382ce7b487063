using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>
/// The base of all screens and popups. One class each: the constructor puts the parts together and ends by adding the
/// screen to them. Sizes and the scene are known from <see cref="Component.OnStart"/> on.
/// </summary>
public abstract class AppScreen : Component
{
    readonly TaskCompletionSource _closed = new();

    /// <summary>Ends when the screen closes, never when it goes together with its owner.</summary>
    public Task Closed => _closed.Task;

    /// <summary>Something has been opened above it that hides its upper strip.</summary>
    public bool IsCovered => Node.Parent is { } place && place.Children.SkipWhile(node => node != Node).Skip(1)
        .Any(node => node.Get<AppScreen>() is not { LeavesUpperStrip: true });

    /// <summary>Nothing has been opened above it.</summary>
    public bool IsTopmost => Node.Parent is not { } place || place.Children[^1] == Node;

    /// <summary>The upper strip of the screen below stays in sight and in use.</summary>
    protected virtual bool LeavesUpperStrip => false;

    /// <summary>What Escape presses; without one the screen can't be left that way.</summary>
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

    /// <summary>Does what the player means by Escape; false when the screen takes no notice.</summary>
    public virtual bool GoBack()
    {
        if (BackButton is not { IsRunning: true }) return false;
        BackButton.Click();
        return true;
    }

    /// <summary>What <see cref="GoBack"/> does where all buttons lead on.</summary>
    protected bool Leave()
    {
        App.Sounds.PlayOnce(Clips.PopupClose);
        Close();
        return true;
    }

    /// <summary>Shows a screen above this one; it goes with it.</summary>
    protected T Open<T>(T screen) where T : AppScreen
    {
        screen.Node.SetParent(Node);
        return screen;
    }

    /// <summary>To be awaited in place of the task: what awaits it never goes on once the screen is gone.</summary>
    protected Task Keep(Task task) => task.While(() => !IsGone);

    /// <inheritdoc cref="Keep(Task)"/>
    protected Task<T> Keep<T>(Task<T> task) => task.While(() => !IsGone);

    private protected virtual void OnClosed() { }
}

/// <summary>A screen that asks something.</summary>
public abstract class AppScreen<T> : AppScreen
{
    readonly TaskCompletionSource<T?> _answer = new();

    /// <summary>Empty when the screen closes without an answer. Whoever awaits it goes on before the screen has left the scene.</summary>
    public Task<T?> Answer => _answer.Task;

    protected void Close(T answer)
    {
        _answer.TrySetResult(answer);
        Close();
    }

    private protected override void OnClosed() => _answer.TrySetResult(default);
}
