using System.Numerics;

namespace Velkor.Zentrix.Progress;

/// <summary>
/// The player's levels, the first one at the bottom. The next level to claim fills up from where the player last saw it. When it is full, a
/// button claims its reward, and the next level fills up.
/// </summary>
sealed class LevelRoadScreen : AppScreen
{
    readonly Session _session;
    readonly PlayerProgress _progress;
    readonly Label _title = Line("", Styles.Title);
    readonly LevelRow[] _rows;
    readonly Button _claim = MainButton("Levels.Claim", "gift");
    readonly ScrollArea _road;
    bool _isClaiming;

    public LevelRoadScreen(Session session, PlayerProgress progress)
    {
        (_session, _progress) = (session, progress);
        _rows = [.. progress.Levels.Select(level => new LevelRow(session.Avatars, level))];
        var help = IconButton("help");
        help.Clicked += ShowHelp;
        CloseButton = IconButton("close");
        _claim.Clicked += Claim;
        var head = PageHeader(Column(_title, Term("Levels.Subtitle", Styles.Small)).Grow(), help, CloseButton);
        _road = Scroll(Column([.. _rows.Reverse().Select(row => row.Node)]).Gap(Spacing.Medium).Pad(new(Spacing.Medium, Spacing.Large, Spacing.Side, Spacing.Large)).FitHeight());
        FullScreen(
                Column(head, _road.Grow(), Column(_claim).Pad(new(Spacing.Side, Spacing.Medium, Spacing.Side, Spacing.Huge))).Fill())
            .With(new RiseIn()).Named("LevelRoad").Add(this);
        Node.Own(progress.CurrentLevel.Subscribe(level => _title.SetTerm("Levels.Title", level)));
        Node.Own(progress.ClaimedLevel.SubscribeToChanges(_ => OnClaimed()));
    }

    /// <summary>How far the next level to claim was filled when the player last saw it.</summary>
    public float LastProgress { get; init; }

    /// <summary>Called with the level that was shown, and its progress.</summary>
    public required Action<uint, float> ProgressShown { get; init; }

    public Func<IReadOnlyList<RewardItem>, IReadOnlyList<Node>, Task>? Fly { get; init; }

    int Next => (int)_progress.ClaimedLevel.Value;

    protected override void OnStart()
    {
        if (_rows.Length > 0) BringIntoView(_rows[Math.Min(Next, _rows.Length - 1)], smoothly: false);
        ShowLevels(LastProgress);
        _ = GrowAsync();
    }

    void OnClaimed()
    {
        ShowLevels(0);
        // After a claim on this screen, the reward animation comes first.
        if (!_isClaiming) _ = GrowAsync();
    }

    /// <param name="progress">How far the next one to claim is filled.</param>
    void ShowLevels(float progress)
    {
        for (var i = 0; i < _rows.Length; i++)
        {
            if (i < Next) _rows[i].ShowClaimed();
            else if (i == Next) _rows[i].ShowCurrent(progress);
            else _rows[i].ShowAhead();
        }
        _claim.Interactable = false;
    }

    /// <summary>Fills the next level to claim up to its current progress. A full one can be claimed.</summary>
    async Task GrowAsync()
    {
        if (Next >= _rows.Length) return;
        var (level, row) = (Next, _rows[Next]);
        await WhileAlive(ScrollToAsync(row));
        var progress = level < _progress.CurrentLevel.Value ? 1 : _progress.CurrentExpPercent.Value / 100;
        if (progress != row.Progress) await WhileAlive(row.FillAsync(progress));
        // It may have been claimed elsewhere meanwhile.
        if (level != Next) return;
        row.ShowCurrent(progress);
        _claim.Interactable = progress >= 1;
        ProgressShown((uint)level, progress);
    }

    /// <summary>Continues even if the player closes the screen, so that the rewards still arrive.</summary>
    async void Claim()
    {
        (_isClaiming, _claim.Interactable) = (true, false);
        var row = _rows[Next];
        await ScrollToAsync(row);
        var rewards = await _progress.ClaimNextAsync();
        if (Fly is not null) await Fly(rewards, row.Rewards);
        _isClaiming = false;
        if (IsAlive) _ = GrowAsync();
    }

    /// <summary>Completes when the list has stopped scrolling.</summary>
    async Task ScrollToAsync(LevelRow row)
    {
        BringIntoView(row);
        Vector2 last;
        do
        {
            last = _road.Offset;
            await App.Clock.Unscaled.Delay();
        }
        while (_road.Offset != last);
    }

    void BringIntoView(LevelRow row, bool smoothly = true) => _road.BringIntoView(row.Node, _road.Node.Size.Y / 3, smoothly);

    void ShowHelp()
    {
        _session.Analytics.LevelRoadHowToPlay(_progress.CurrentLevel.Value);
        _session.Open(new LevelHelpScreen());
    }
}
