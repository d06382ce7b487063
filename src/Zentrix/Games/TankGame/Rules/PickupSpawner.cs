using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>Spawns pickups one after another, in the cells that the map reserves for them.</summary>
sealed class PickupSpawner(Arena arena, IEnumerable<Vector2> cells, int limit, float interval, Random random)
{
    readonly List<Vector2> _freeCells = [.. cells];
    readonly List<Pickup> _pickups = [];
    float _waited;

    /// <summary>The spawn timer stops while there is no room for another pickup.</summary>
    public bool WaitsForRoom { get; init; }

    public required Func<IReadOnlyList<Pickup>, PickupKind> Choose { get; init; }

    public void Step(float seconds)
    {
        var isFull = _pickups.Count >= limit || _freeCells.Count == 0;
        if (!isFull || !WaitsForRoom) _waited += seconds;
        if (isFull || _waited < interval) return;
        _waited = 0;
        var cell = _freeCells[random.Next(_freeCells.Count)];
        _freeCells.Remove(cell);
        _pickups.Add(arena.Add(new Pickup(Choose(_pickups), cell)));
    }

    public void Take(Pickup pickup)
    {
        if (_pickups.Remove(pickup)) _freeCells.Add(pickup.Position);
    }
}
