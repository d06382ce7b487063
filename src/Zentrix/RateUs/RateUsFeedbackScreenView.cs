using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.RateUs;

public sealed class RateUsFeedbackScreenView : BaseViewBehaviour
{
    const int CHARACTERS_LIMIT = 1000;

    public required Button CloseButton { get; init; }
    public required Button SentButton { get; init; }
    public required Node StarsContainer { get; init; }
    public required Template<RateUsStarView> StarTemplate { get; init; }
    public required TextField InputField { get; init; }
    public required Label NicknameText { get; init; }
    public required AvatarView AvatarView { get; init; }

    public readonly record struct Ctx
    {
        public required int starsCount { get; init; }

        /// <summary>The stars are only shown here, so nobody listens.</summary>
        public required ObservableCommand<int> selectCommand { get; init; }

        public required ObservableCommand closeScreen { get; init; }
        public required ObservableCommand<string> rateFeedbackWithResultCommand { get; init; }
        public required ReadOnlyObservableValue<string?> nickname { get; init; }
        public required ReadOnlyObservableValue<string?> avatarImage { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        InputField.MaxLength = CHARACTERS_LIMIT;
        AvatarView.SetCtx(ctx.UiBuilderCtx.SpritesStorage, ctx.avatarImage);
        Node.Own(ctx.nickname.Subscribe(name => NicknameText.SetPlain(name ?? "")));
        for (var i = 0; i < RateUsScreenView.STAR_COUNT; i++)
            StarsContainer.Instantiate(StarTemplate).SetCtx(new() { enabled = i < ctx.starsCount, starCount = i + 1, selectCommand = ctx.selectCommand });
        CloseButton.Bind(ctx.closeScreen);
        SentButton.Clicked += () => ctx.rateFeedbackWithResultCommand.Execute(InputField.Text);
    }
}
