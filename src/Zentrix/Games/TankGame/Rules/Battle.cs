using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>
/// Simulates a game without graphics: the player drives, fires while standing still, and defends the heart. The game ends when the heart
/// breaks, or fuel or tanks run out. Time advances only in <see cref="Step"/>.
/// </summary>
public sealed class Battle
{
    const float EnemyInterval = 1;
    const float RespawnDelaySeconds = 0.6f;

    static readonly Vector2 PlayerStart = new(-2, -Arena.Reach);
    static readonly int[] EnemyColumns = [-Arena.Reach, 0, Arena.Reach];

    readonly Random _random;
    readonly HeartWalls _walls;
    readonly PickupSpawner _cans;
    readonly PickupSpawner _boosters;
    readonly Boost?[] _boosts = new Boost?[2];
    float _sinceEnemy;
    float? _untilNextTank;
    bool _isFuelLow;
    bool _areBonusesAdded;

    public Battle(int seed, ArenaMap? map = null)
    {
        _random = new(seed);
        _walls = new(this);
        Arena.Add(new SpawnMarker(PlayerStart, isForPlayer: true));
        Heart = Arena.Add(new Heart(new(0, -Arena.Reach)));
        map ??= TankContent.Maps[_random.Next(TankContent.Maps.Count)];
        foreach (var block in map.Blocks) Arena.Add(block);
        _cans = new(Arena, map.FuelCells, TankContent.MaxCans, TankContent.CanInterval, _random) { Choose = _ => PickupKind.Fuel };
        _boosters = new(Arena, map.BoosterCells, TankContent.MaxBoosters, TankContent.BoosterInterval, _random) { Choose = ChooseBooster, WaitsForRoom = true };
    }

    /// <summary>Raised when something happens, with its position.</summary>
    public event Action<BattleEvent, Vector2>? Happened;

    public event Action<Pickup>? Taken;

    public Arena Arena { get; } = new();

    public Heart Heart { get; }

    /// <summary>The player's latest tank, which may be destroyed already.</summary>
    public PlayerTank? Player { get; private set; }

    public int Score { get; private set; }

    /// <summary>The final bonuses, until they are added to the score: for the stage, the tanks in reserve, and an intact heart.</summary>
    public int Bonuses => _areBonusesAdded ? 0 : StageData.Bonus + Lives * TankContent.LifeBonus + (Heart.IsBroken ? 0 : TankContent.HeartBonus);

    /// <summary>The index of the stage, from 0.</summary>
    public int Stage { get; private set; }

    /// <summary>The number of tanks in reserve.</summary>
    public int Lives { get; private set; } = TankContent.Lives;

    public float Fuel { get; private set; } = TankContent.FullFuel;

    public bool HasShield { get; private set; }

    public int EnemiesDestroyed { get; private set; }

    /// <summary>The active boosts, two at most: a third one replaces the first.</summary>
    public IReadOnlyList<Boost?> Boosts => _boosts;

    /// <summary>Null while the game is running.</summary>
    public DefeatReason? Defeat { get; private set; }

    public bool IsOver => Defeat is not null;

    internal float ShotInterval => _boosts.Any(boost => boost?.Kind == PickupKind.QuickFire) ? TankContent.QuickShotInterval : TankContent.ShotInterval;

    internal Vector2 Steering { get; private set; }

    StageData StageData => TankContent.Stages[Stage];

    /// <param name="steering">The direction along one axis, with a length of at most 1. If it is zero, the tank stands still and
    /// fires.</param>
    public void Step(float seconds, Vector2 steering)
    {
        if (IsOver) return;
        Steering = steering;
        StepBoosts(seconds);
        _cans.Step(seconds);
        _boosters.Step(seconds);
        SpawnEnemies(seconds);
        Arena.Step(this, seconds);
        RespawnPlayer(seconds);
        if (!IsOver) BurnFuel(seconds);
    }

    public void End(DefeatReason reason) => Defeat ??= reason;

    public void AddBonuses()
    {
        Score += Bonuses;
        _areBonusesAdded = true;
    }

    internal void Raise(BattleEvent battleEvent, Vector2 position) => Happened?.Invoke(battleEvent, position);

    internal void AddPlayer(Vector2 position)
    {
        Player = Arena.Add(new PlayerTank(position));
        Raise(BattleEvent.PlayerArrived, position);
    }

    /// <summary>Spawns the first kind of enemy whose limit for the stage isn't reached.</summary>
    internal void AddEnemy(Vector2 position)
    {
        for (var i = 0; i < TankContent.Enemies.Count; i++)
        {
            var kind = TankContent.Enemies[i];
            if (Arena.Bodies.Count(body => body is EnemyTank { IsGone: false } tank && tank.Kind == kind) >= StageData.EnemiesOfKind[i]) continue;
            Arena.Add(new EnemyTank(kind, position, _random));
            return;
        }
    }

    /// <summary>Adds the points for a destroyed enemy, and advances by one stage at most.</summary>
    internal void Reward(EnemyTank enemy)
    {
        EnemiesDestroyed++;
        Score += enemy.Kind.Points * StageData.Factor;
        if (Stage == TankContent.Stages.Count - 1 || Score < TankContent.Stages[Stage + 1].Score) return;
        Stage++;
        Raise(BattleEvent.StageReached, default);
    }

    internal bool TryLoseShield()
    {
        if (!HasShield) return false;
        HasShield = false;
        Raise(BattleEvent.ShieldLost, Player!.Position);
        return true;
    }

    internal void Take(Pickup pickup)
    {
        _cans.Take(pickup);
        _boosters.Take(pickup);
        Taken?.Invoke(pickup);
        if (pickup.Kind == PickupKind.Fuel) Refuel();
        else if (pickup.Kind == PickupKind.Life) Lives++;
        else Start(pickup.Kind);
    }

    PickupKind ChooseBooster(IReadOnlyList<Pickup> present)
    {
        var free = TankContent.Boosters.Where(booster => present.All(pickup => pickup.Kind != booster.Kind)).ToList();
        var drawn = _random.Next(free.Sum(booster => booster.Weight));
        return free.First(booster => (drawn -= booster.Weight) < 0).Kind;
    }

    void Start(PickupKind kind)
    {
        var slot = Array.FindIndex(_boosts, boost => boost?.Kind == kind);
        if (slot < 0) slot = Math.Max(0, Array.IndexOf(_boosts, null));
        if (_boosts[slot] is { } other && other.Kind != kind) End(slot);
        _boosts[slot] = new(kind);
        if (kind == PickupKind.Shield) HasShield = true;
        if (kind == PickupKind.Stone) _walls.Harden();
    }

    void End(int slot)
    {
        var kind = _boosts[slot]!.Kind;
        _boosts[slot] = null;
        if (kind == PickupKind.Shield) HasShield = false;
        if (kind == PickupKind.Stone) _walls.Soften();
    }

    void StepBoosts(float seconds)
    {
        for (var i = 0; i < _boosts.Length; i++)
        {
            if (_boosts[i] is not { } boost) continue;
            boost.SecondsLeft -= seconds;
            if (boost.SecondsLeft <= 0) End(i);
        }
    }

    void SpawnEnemies(float seconds)
    {
        _sinceEnemy += seconds;
        if (_sinceEnemy < EnemyInterval) return;
        _sinceEnemy = 0;
        if (Arena.Bodies.Count(body => body is EnemyTank) >= StageData.MaxEnemies) return;
        Arena.Add(new SpawnMarker(new(EnemyColumns[_random.Next(EnemyColumns.Length)], Arena.Reach), isForPlayer: false));
    }

    void RespawnPlayer(float seconds)
    {
        if (Player is not { IsGone: true }) return;
        _untilNextTank = (_untilNextTank ?? RespawnDelaySeconds) - seconds;
        if (_untilNextTank > 0) return;
        (_untilNextTank, Player) = (null, null);
        if (Lives == 0)
        {
            End(DefeatReason.PlayerDestroyed);
            return;
        }

        Lives--;
        Arena.Add(new SpawnMarker(PlayerStart, isForPlayer: true));
    }

    void BurnFuel(float seconds)
    {
        Fuel = Math.Max(0, Fuel - TankContent.FullFuel * (TankContent.FuelPerSecond + StageData.ExtraFuel) * seconds);
        if (Fuel < TankContent.LowFuel && !_isFuelLow)
        {
            _isFuelLow = true;
            Raise(BattleEvent.FuelIsLow, default);
        }

        if (Fuel == 0) End(DefeatReason.FuelIsOut);
    }

    void Refuel()
    {
        Fuel = Math.Min(Fuel + TankContent.FullFuel * TankContent.FuelInCan, TankContent.FullFuel);
        if (Fuel > TankContent.LowFuel) _isFuelLow = false;
    }
}
