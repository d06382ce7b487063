using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

/// <summary>Shows the player's levels, and tells of a new one.</summary>
public sealed class LevelRoad(Session session, PlayerProgress progress)
{
    const string TROPHY_ROADS_LAST_SHOWN_DATA_KEY = "TROPHY_ROADS_LAST_SHOWN_DATA_KEY";

    public PlayerProgress Progress => progress;

    /// <summary>Lets what a level brings fly from where it is shown to the player.</summary>
    public Func<IReadOnlyList<RewardItem>, IReadOnlyList<Node>, Task>? Fly { get; init; }

    LevelRoadView Seen
    {
        get => session.Storage.Load(TROPHY_ROADS_LAST_SHOWN_DATA_KEY, new LevelRoadView());
        set => session.Storage.Save(TROPHY_ROADS_LAST_SHOWN_DATA_KEY, value);
    }

    public AppScreen Show()
    {
        session.Analytics.TrophyRoadView(progress.CurrentLevel.Value);
        return session.Open(new LevelRoadScreen(session, progress)
        {
            Fly = Fly,
            // What was claimed elsewhere is seen.
            LastProgress = Seen.lastShownProgressLevel == progress.ClaimedLevel.Value ? Seen.lastShownProgressExp : 0,
            ProgressShown = (level, part) => Seen = Seen with { lastShownProgressLevel = level, lastShownProgressExp = part },
        });
    }

    /// <summary>Announces the level that was reached since the last time, and leads whoever wants to its reward. False when there is none.</summary>
    public async Task<bool> TellNewLevelAsync()
    {
        var level = progress.CurrentLevel.Value;
        if (Seen.lastShownNewLevelScreen >= level) return false;
        Seen = Seen with { lastShownNewLevelScreen = level };
        session.Analytics.TrophyRoadLevelUp(level);
        if (await session.Open(new NewLevelScreen(level)).Answer) await Show().Closed;
        return true;
    }
}
