using Velkor.Zentrix.Sessions;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look.Popups;

/// <summary>A popup that nobody owns: it comes and goes with the tweens of its template, and then it is gone.</summary>
public class BasePopupView : BaseViewBehaviour
{
    public required Button CloseButton { get; init; }

    /// <summary>Takes the presses away from a popup that is leaving.</summary>
    public required FadeGroup Fade { get; init; }

    /// <summary>Shows a popup above all screens.</summary>
    public static void ShowPopupView(PopupViewCtx ctx) => ctx.UiBuilderCtx.Open(() =>
    {
        var popup = ctx.UiBuilderCtx.UiRoot.Instantiate(ctx.PopupViewPrefab);
        popup.SetCtx(ctx);
        return popup;
    });

    protected virtual void SetCtx(PopupViewCtx ctx)
    {
        AnimManager.PlayAnim(AnimTag.ShowAnim, Node);
        CloseButton.Clicked += Close;
    }

    /// <summary>The player is done with it.</summary>
    protected virtual void Close() => HideView();

    protected void HideView()
    {
        Fade.Interactable = false;
        App.Sounds.PlayOnce(Clips.PopupClose);
        AnimManager.PlayAnim(AnimTag.HideAnim, Node);
        Node.Destroy(AnimManager.LengthOf(AnimTag.HideAnim, Node));
    }
}
