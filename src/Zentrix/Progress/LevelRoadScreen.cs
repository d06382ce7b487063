using System.Numerics;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

/// <summary>
/// The list of levels, which starts at the bottom. The next level to claim fills up from the progress that the player last saw. When it is
/// full, a button claims its rewards.
/// </summary>
sealed class LevelRoadScreen : AppScreen
{
    readonly Session _session;
    readonly PlayerProgress _progress;
    readonly Label _title = Line("", Styles.Title);
    readonly LevelRow[] _rows;
    readonly Button _claim = MainButton("Levels.Claim", "gift");
    readonly ScrollArea _scrollArea;
    bool _isClaiming;

    public LevelRoadScreen(Session session, PlayerProgress progress)
    {
        (_session, _progress) = (session, progress);
        _rows = [.. progress.Levels.Select(level => new LevelRow(session.Avatars, level))];
        var help = IconButton("help");
        help.Clicked += ShowHelp;
        CloseButton = IconButton("close");
        _claim.Clicked += Claim;
        var header = PageHeader(Column(_title, Term("Levels.Subtitle", Styles.Small)).Grow(), help, CloseButton);
        _scrollArea = Scroll(Column([.. _rows.Reverse().Select(row => row.Node)]).Gap(Spacing.Medium).Pad(new(Spacing.Medium, Spacing.Large, Spacing.Side, Spacing.Large)).FitHeight());
        FullScreen(
                Column(header, _scrollArea.Grow(), Column(_claim).Pad(new(Spacing.Side, Spacing.Medium, Spacing.Side, Spacing.Huge))).Fill())
            .With(new RiseIn()).Named("LevelRoad").Add(this);
        Node.Own(progress.CurrentLevel.Subscribe(level => _title.SetTerm("Levels.Title", level)));
        Node.Own(progress.ClaimedLevel.SubscribeToChanges(_ => OnClaimed()));
    }

    /// <summary>Progress of the next level to claim when the player last saw it, from 0 to 1.</summary>
    public float LastProgress { get; init; }

    /// <summary>Called when a level has filled up to its current progress, with its index and that progress.</summary>
    public required Action<uint, float> ProgressShown { get; init; }

    public Func<IReadOnlyList<RewardItem>, IReadOnlyList<Node>, Task>? AnimateRewards { get; init; }

    int NextIndex => (int)_progress.ClaimedLevel.Value;

    protected override void OnStart()
    {
        if (_rows.Length > 0) BringIntoView(_rows[Math.Min(NextIndex, _rows.Length - 1)], smoothly: false);
        ShowLevels(LastProgress);
        _ = FillNextLevelAsync();
    }

    void OnClaimed()
    {
        ShowLevels(0);
        // After a claim on this screen, the reward animation comes first.
        if (!_isClaiming) _ = FillNextLevelAsync();
    }

    /// <param name="progress">Progress of the next level to claim, from 0 to 1.</param>
    void ShowLevels(float progress)
    {
        for (var i = 0; i < _rows.Length; i++)
        {
            if (i < NextIndex) _rows[i].ShowClaimed();
            else if (i == NextIndex) _rows[i].ShowCurrent(progress);
            else _rows[i].ShowUpcoming();
        }
        _claim.Interactable = false;
    }

    /// <summary>Animates the next level to claim up to its current progress. If it is full, it can be claimed.</summary>
    async Task FillNextLevelAsync()
    {
        if (NextIndex >= _rows.Length) return;
        var (level, row) = (NextIndex, _rows[NextIndex]);
        await WhileAlive(ScrollToAsync(row));
        var progress = level < _progress.CurrentLevel.Value ? 1 : _progress.CurrentExpPercent.Value / 100;
        if (progress != row.Progress) await WhileAlive(row.FillAsync(progress));
        // The level may have been claimed elsewhere meanwhile.
        if (level != NextIndex) return;
        row.ShowCurrent(progress);
        _claim.Interactable = progress >= 1;
        ProgressShown((uint)level, progress);
    }

    /// <summary>Continues even if the player closes the screen, so that the rewards still arrive.</summary>
    async void Claim()
    {
        (_isClaiming, _claim.Interactable) = (true, false);
        var row = _rows[NextIndex];
        await ScrollToAsync(row);
        var rewards = await _progress.ClaimNextAsync();
        if (AnimateRewards is not null) await AnimateRewards(rewards, row.Rewards);
        _isClaiming = false;
        if (IsAlive) _ = FillNextLevelAsync();
    }

    /// <summary>Completes when the list has stopped scrolling.</summary>
    async Task ScrollToAsync(LevelRow row)
    {
        BringIntoView(row);
        Vector2 previous;
        do
        {
            previous = _scrollArea.Offset;
            await App.Clock.Unscaled.Delay();
        }
        while (_scrollArea.Offset != previous);
    }

    void BringIntoView(LevelRow row, bool smoothly = true) => _scrollArea.BringIntoView(row.Node, _scrollArea.Node.Size.Y / 3, smoothly);

    void ShowHelp()
    {
        _session.Analytics.LevelRoadHowToPlay(_progress.CurrentLevel.Value);
        _session.Open(new LevelHelpScreen());
    }
}
