using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.RateUs;

/// <summary>Asks for one to five stars.</summary>
public sealed class RateUsScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<RateUsScreenView> viewTemplate { get; init; }
        public required ObservableCommand<int> rateStarsWithResultCommand { get; init; }
        public required ObservableCommand closeScreenCommand { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public RateUsScreenEntity(Ctx ctx)
    {
        var view = AttachComponent(ctx.UiBuilderCtx.MainScreensRoot.Instantiate(ctx.viewTemplate));
        view.SetCtx(new()
        {
            selectCommand = AddUnsafe(new ObservableCommand<int>()),
            rateStarsWithResultCommand = ctx.rateStarsWithResultCommand,
            closeScreenCommand = ctx.closeScreenCommand,
        });
    }
}
