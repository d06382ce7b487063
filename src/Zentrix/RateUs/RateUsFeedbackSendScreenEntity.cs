using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.RateUs;

/// <summary>Says thank you.</summary>
public sealed class RateUsFeedbackSendScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<RateUsFeedbackSendScreenView> viewTemplate { get; init; }
        public required ObservableCommand closeScreen { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public RateUsFeedbackSendScreenEntity(Ctx ctx)
    {
        var view = AttachComponent(ctx.UiBuilderCtx.MainScreensRoot.Instantiate(ctx.viewTemplate));
        view.ActionButton.Bind(ctx.closeScreen);
    }
}
