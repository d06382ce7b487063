using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

/// <summary>Opens the list of levels, and announces a new level.</summary>
public sealed class LevelRoad(Session session, PlayerProgress progress)
{
    const string SeenSave = "TROPHY_ROADS_LAST_SHOWN_DATA_KEY";

    public PlayerProgress Progress => progress;

    /// <summary>Animates a level's rewards, which fly from the given nodes.</summary>
    public Func<IReadOnlyList<RewardItem>, IReadOnlyList<Node>, Task>? AnimateRewards { get; init; }

    SeenLevels Seen
    {
        get => session.Storage.Load(SeenSave, new SeenLevels());
        set => session.Storage.Save(SeenSave, value);
    }

    public AppScreen Show()
    {
        session.Analytics.LevelRoadView(progress.CurrentLevel.Value);
        return session.Open(new LevelRoadScreen(session, progress)
        {
            AnimateRewards = AnimateRewards,
            // If levels were claimed elsewhere, the next one starts with an empty bar.
            LastProgress = Seen.LastShownProgressLevel == progress.ClaimedLevel.Value ? Seen.LastShownProgressExp : 0,
            ProgressShown = (level, part) => Seen = Seen with { LastShownProgressLevel = level, LastShownProgressExp = part },
        });
    }

    /// <summary>
    /// Announces a new level, and opens the list of levels if the player wants to see the rewards. Returns false if there is no new level, or
    /// if its reward was already claimed.
    /// </summary>
    public async Task<bool> ShowNewLevelAsync()
    {
        var level = progress.CurrentLevel.Value;
        if (Seen.LastShownNewLevelScreen >= level) return false;
        Seen = Seen with { LastShownNewLevelScreen = level };
        session.Analytics.LevelRoadLevelUp(level);
        if (progress.ClaimedLevel.Value >= level) return false;
        if (await session.Open(new NewLevelScreen(level)).Answer) await Show().Closed;
        return true;
    }
}
