using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>The endless course: obstacles are generated ahead of the flyer, denser over time, and removed behind it.</summary>
public sealed class Course
{
    readonly Random _random;
    readonly List<Obstacle> _obstacles = [];
    ObstaclePlan? _lastPlan;
    float _end = VortawingContent.FreeStart;
    int _patternCount;
    int _obstaclesSincePattern;

    internal Course(int seed)
    {
        _random = new(seed);
        Extend(flyerX: 0, time: 0, stage: 0);
    }

    public event Action<Obstacle>? Added;

    public event Action<Obstacle>? Removed;

    /// <summary>From left to right.</summary>
    public IReadOnlyList<Obstacle> Obstacles => _obstacles;

    internal void Advance(float seconds, float flyerX, float time, int stage)
    {
        Move(seconds, flyerX);
        Extend(flyerX, time, stage);
        if (_obstacles[0] is not { } first || first.End > flyerX - VortawingContent.DespawnDistance) return;
        _obstacles.RemoveAt(0);
        Removed?.Invoke(first);
    }

    /// <summary>Keeps the obstacles moving, also after a crash.</summary>
    internal void Move(float seconds, float flyerX)
    {
        foreach (var obstacle in _obstacles) obstacle.Advance(seconds, flyerX);
    }

    /// <summary>After a crash, obstacles finish their current movement and stop.</summary>
    internal void ComeToRest()
    {
        foreach (var obstacle in _obstacles) obstacle.ComeToRest();
    }

    void Extend(float flyerX, float time, int stage)
    {
        while (_end < flyerX + VortawingContent.SpawnDistance) Build(time, stage);
    }

    void Build(float time, int stage)
    {
        _lastPlan = Choose(stage);
        var height = VortawingContent.HeightRange * (1 - 2 * _random.NextSingle());
        var obstacle = new Obstacle(
            _lastPlan, new(_end, _lastPlan.HasFixedHeight ? 0 : height), VortawingContent.GapAt(time), VortawingContent.SwingSpeedAt(time));
        _obstacles.Add(obstacle);
        _end += _lastPlan.Width + VortawingContent.DistanceAt(time);
        Added?.Invoke(obstacle);
    }

    /// <summary>Chooses some obstacles, never the same twice in a row, and then a pattern of diamonds.</summary>
    ObstaclePlan Choose(int stage)
    {
        if (_obstaclesSincePattern++ < VortawingContent.ObstaclesPerPattern)
        {
            var obstacles = _patternCount == 0 ? VortawingContent.FirstObstacles : VortawingContent.Obstacles;
            return Pick(obstacles.Where(plan => plan != _lastPlan));
        }

        (_patternCount, _obstaclesSincePattern) = (_patternCount + 1, 0);
        return Pick(VortawingContent.Patterns);

        ObstaclePlan Pick(IEnumerable<ObstaclePlan> plans) => plans.Where(plan => plan.Stage <= stage).ToList().GetRandom(_random);
    }
}
