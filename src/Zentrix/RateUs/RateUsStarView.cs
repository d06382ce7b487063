namespace Velkor.Zentrix.RateUs;

public sealed class RateUsStarView : BaseViewBehaviour
{
    public required Node EnabledContainer { get; init; }
    public required Node DisabledContainer { get; init; }
    public required Button SelectButton { get; init; }

    public readonly record struct Ctx
    {
        public required bool enabled { get; init; }

        /// <summary>What the star stands for, from 1 to 5.</summary>
        public required int starCount { get; init; }

        public required ObservableCommand<int> selectCommand { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        SetEnabled(ctx.enabled);
        SelectButton.Clicked += () => ctx.selectCommand.Execute(ctx.starCount);
    }

    public void SetEnabled(bool isEnabled)
    {
        EnabledContainer.Active = isEnabled;
        DisabledContainer.Active = !isEnabled;
    }
}
