using Velkor.Engine.Nodes;
using Velkor.Framework.Unused.Ui;

namespace Velkor.Framework.Unused.Popups;

/// <summary>The place where short floating messages appear; several may fly at once.</summary>
public sealed class PopupScreenView : BaseViewBehaviour
{
    readonly HashSet<BasePopupView> _activeViews = [];

    public required Node PopupViewsRoot { get; init; }

    public required Template<BasePopupView> PopupViewTemplate { get; init; }

    /// <summary>Calls back once the message is gone; never if this screen goes first.</summary>
    public void ShowPopup(PopupSettings settings, Action? onAnimationComplete = null)
    {
        var popup = PopupViewsRoot.Instantiate(PopupViewTemplate);
        _activeViews.Add(popup);
        popup.Initialize(settings, () =>
        {
            _activeViews.Remove(popup);
            popup.Node.Destroy();
            onAnimationComplete?.Invoke();
        });
    }

    protected override void OnDestroyed()
    {
        foreach (var popup in _activeViews) popup.Node.Destroy();
        base.OnDestroyed();
    }
}
