using Velkor.Engine;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look.Popups;
using static Velkor.Zentrix.Look.Kit;

namespace Zentrix.Tests.Look;

public sealed class PopupsTests
{
    [Fact]
    public void A_closed_popup_takes_no_more_presses_and_goes_once_its_tweens_have_ended()
    {
        using var page = new TestSession();
        var presses = 0;
        BasePopupView.ShowPopupView(new()
        {
            UiBuilderCtx = page.UiBuilderCtx,
            PopupViewPrefab = () =>
            {
                var (other, close) = (MainButton("Universal.Continue"), TextButton("Universal.Close"));
                other.Clicked += () => presses++;
                var popup = Popup(other, close);
                return popup.Add(new BasePopupView { CloseButton = close, Fade = PopupAnims.AddTo(popup) });
            },
        });
        page.Game.Run(0.5);
        page.Tap("Continue");

        page.Tap("Close");
        page.Tap("Continue");
        Assert.Equal(1, presses);
        Assert.NotNull(page.Root.Find<BasePopupView>());

        page.Game.Run(0.3);
        Assert.Null(page.Root.Find<BasePopupView>());
    }

    [Fact]
    public void A_popup_that_fails_while_it_is_built_leaves_nothing_behind()
    {
        using var page = new TestSession();
        Assert.Throws<FormatException>(() => BasePopupView.ShowPopupView(new()
        {
            UiBuilderCtx = page.UiBuilderCtx,
            PopupViewPrefab = () =>
            {
                var close = TextButton("Universal.Close");
                var popup = Popup(close);
                return popup.Add(new BrokenPopup { CloseButton = close, Fade = PopupAnims.AddTo(popup) });
            },
        }));
        page.Game.Frame();
        Assert.Null(page.Root.Find<BrokenPopup>());
    }

    sealed class BrokenPopup : BasePopupView
    {
        protected override void SetCtx(PopupViewCtx ctx) => throw new FormatException();
    }
}
