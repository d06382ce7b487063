using Velkor.Engine.Nodes;
using Velkor.Extras.Ui;

namespace Velkor.Extras.Popups;

/// <summary>Shows short floating messages, also several at a time.</summary>
public sealed class PopupScreenView : BaseViewBehaviour
{
    readonly HashSet<BasePopupView> _activeViews = [];

    public required Node PopupViewsRoot { get; init; }

    public required Template<BasePopupView> PopupViewTemplate { get; init; }

    /// <summary>Calls <paramref name="onAnimationComplete"/> when the message is gone, but not if this view is destroyed before.</summary>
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
