using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Leads a player without enough gems to the gifts, and one without enough cash to the wallet.</summary>
public sealed class NoMoneyScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required NoMoneyType NoMoneyType { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
    }

    public NoMoneyScreenEntity(Ctx ctx)
    {
        var isShortOfGems = ctx.NoMoneyType == NoMoneyType.NoGems;
        var popups = ctx.UiBuilderCtx.ContentStorage.PopupViews;
        var template = isShortOfGems ? popups.NoGemsViewTemplate : popups.NoCashViewTemplate;
        var view = AttachComponent(ctx.UiBuilderCtx.MainScreensRoot.Instantiate(template));
        view.GoToButton.Clicked += () =>
        {
            ctx.NavigationCtx.ShowMainMenuTabByIndex.Execute((uint)(isShortOfGems ? MenuTab.Gift : MenuTab.Wallet));
            Dispose();
        };
        view.CloseButton.Clicked += Dispose;
    }
}
