namespace Velkor.Zentrix.RateUs;

public sealed class RateUsScreenView : BaseViewBehaviour
{
    public const int STAR_COUNT = 5;

    RateUsStarView[] _stars = [];
    int _rateStarsResult;

    public required Button CloseButton { get; init; }
    public required Button RateButton { get; init; }
    public required Node StarsContainer { get; init; }
    public required Template<RateUsStarView> StarTemplate { get; init; }
    public required RateUsAnimationView AnimationView { get; init; }

    public readonly record struct Ctx
    {
        /// <summary>The player pressed a star.</summary>
        public required ObservableCommand<int> selectCommand { get; init; }

        public required ObservableCommand<int> rateStarsWithResultCommand { get; init; }
        public required ObservableCommand closeScreenCommand { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        _stars = [.. Enumerable.Range(1, STAR_COUNT).Select(starCount =>
        {
            var star = StarsContainer.Instantiate(StarTemplate);
            star.SetCtx(new() { enabled = true, starCount = starCount, selectCommand = ctx.selectCommand });
            return star;
        })];
        RateButton.Interactable = false;
        RateButton.Clicked += () => ctx.rateStarsWithResultCommand.Execute(_rateStarsResult);
        CloseButton.Bind(ctx.closeScreenCommand);
        Node.Own(ctx.selectCommand.Subscribe(OnStarSelected));
        AnimationView.PlayAnimation(_stars);
    }

    void OnStarSelected(int starCount)
    {
        AnimationView.StopAnimation();
        _rateStarsResult = starCount;
        for (var i = 0; i < _stars.Length; i++) _stars[i].SetEnabled(i < starCount);
        RateButton.Interactable = true;
    }
}
