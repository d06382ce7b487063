using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.RateUs;

/// <summary>Asks a player who isn't happy what is wrong.</summary>
public sealed class RateUsFeedbackScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<RateUsFeedbackScreenView> viewTemplate { get; init; }
        public required int starsCount { get; init; }
        public required ObservableCommand<string> rateFeedbackWithResultCommand { get; init; }
        public required ObservableCommand closeScreen { get; init; }
        public required ReadOnlyObservableValue<string?> nickname { get; init; }
        public required ReadOnlyObservableValue<string?> avatarImage { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public RateUsFeedbackScreenEntity(Ctx ctx)
    {
        var view = AttachComponent(ctx.UiBuilderCtx.MainScreensRoot.Instantiate(ctx.viewTemplate));
        view.SetCtx(new()
        {
            starsCount = ctx.starsCount,
            selectCommand = AddUnsafe(new ObservableCommand<int>()),
            closeScreen = ctx.closeScreen,
            rateFeedbackWithResultCommand = ctx.rateFeedbackWithResultCommand,
            nickname = ctx.nickname,
            avatarImage = ctx.avatarImage,
            UiBuilderCtx = ctx.UiBuilderCtx,
        });
    }
}
