/*
 * Chooses a direction for the player's tank from the state of the battle. Steer sets the
 * priorities, FindShot looks for a free line of fire, and Drive searches for a way over whole
 * cells at the prices of CostOf. One Play steps a bare battle with the result, the other turns it
 * into a drag in a running game. A zero direction means standing still, which is also what lets
 * the tank fire.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Zentrix.Tests.Games.TankGame;

/// <summary>A bot that fetches fuel in time, and otherwise hunts the nearest enemy.</summary>
static class TankBot
{
    static readonly Vector2 Finger = new(540, 300);
    static readonly Vector2[] Directions = [Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    /// <summary>Plays a game to its end, or until <paramref name="isEnough"/> returns true.</summary>
    public static Battle Play(int seed, Func<Battle, bool>? isEnough = null)
    {
        var battle = new Battle(seed);
        while (!battle.IsOver && isEnough?.Invoke(battle) != true) battle.Step(1 / 60f, Steer(battle));
        return battle;
    }

    /// <summary>Moves the pointer for the next frame.</summary>
    public static void Play(Battle battle)
    {
        var direction = Steer(battle);
        // Each frame starts a new drag from Finger; for a zero direction the finger just stays up.
        App.Pointer.Release(App.Pointer.Position);
        if (direction == default) return;
        App.Pointer.Press(Finger);
        App.Pointer.Move(Finger + direction * 100);
    }

    static Vector2 Steer(Battle battle)
    {
        if (battle.Player is not { IsGone: false } player) return default;
        var pickups = battle.Arena.Bodies.OfType<Pickup>().ToList();
        var fuel = pickups.Where(pickup => pickup.Kind == PickupKind.Fuel).ToList();
        var enemies = battle.Arena.Bodies.OfType<EnemyTank>().ToList();
        // Low fuel goes before any shot, but without a fuel pickup the hunt goes on.
        if (battle.Fuel < 60 && fuel.Count > 0) return Drive(battle, player, fuel);
        // The nearest enemy with a free line wins. If the tank already faces it, standing still
        // fires; otherwise steering turns the tank first.
        foreach (var enemy in enemies.OrderBy(enemy => Vector2.Distance(enemy.Position, player.Position)))
            if (FindShot(battle, player, enemy) is { } direction) return player.Facing == direction ? default : direction;
        return Drive(battle, player, pickups.Count > 0 ? pickups : enemies);
    }

    /// <summary>The direction to the enemy if only walls are in between; otherwise null.</summary>
    static Vector2? FindShot(Battle battle, PlayerTank player, EnemyTank enemy)
    {
        var offset = enemy.Position - player.Position;
        // An offset of (0.3, 5) counts as straight up, while (0.6, 5) is too far off the line.
        if (Math.Min(Math.Abs(offset.X), Math.Abs(offset.Y)) > 0.45f) return null;
        var direction = Math.Abs(offset.X) > Math.Abs(offset.Y) ? new Vector2(Math.Sign(offset.X), 0) : new Vector2(0, Math.Sign(offset.Y));
        // A wall costs 4 and so rules out the shot just as a barrier does: each cell checked on
        // the way must be free.
        for (var position = player.Position + direction; Vector2.Distance(position, enemy.Position) > 1; position += direction)
            if (CostOf(battle, position) is null or > 1) return null;
        return direction;
    }

    static Vector2 Drive(Battle battle, PlayerTank player, IEnumerable<Body> goals)
    {
        var (start, ends) = (Round(player.Position), goals.Select(goal => Round(goal.Position)).ToHashSet());
        // A cell's entry marks it as reached and holds the direction in which its way left the
        // start.
        var (queue, firstSteps) = (new PriorityQueue<Vector2, int>(), new Dictionary<Vector2, Vector2> { [start] = default });
        queue.Enqueue(start, 0);
        while (queue.TryDequeue(out var cell, out var cost))
        {
            if (ends.Contains(cell)) return TakeFirstStep(battle, player, cell == start ? default : firstSteps[cell]);
            foreach (var direction in Directions)
            {
                var next = cell + direction;
                if (!Arena.Contains(next) || firstSteps.ContainsKey(next) || CostOf(battle, next) is not { } stepCost) continue;
                // The price depends only on the cell entered, so the first way found to it is also
                // the cheapest, and it needs no later update.
                firstSteps[next] = cell == start ? direction : firstSteps[cell];
                queue.Enqueue(next, cost + stepCost);
            }
        }

        // No goal can be reached, so the tank stays where it is.
        return default;
    }

    /// <summary>Stops in front of walls, to shoot them.</summary>
    static Vector2 TakeFirstStep(Battle battle, PlayerTank player, Vector2 direction) =>
        direction == player.Facing && CostOf(battle, Round(player.Position) + direction) > 1 ? default : direction;

    /// <summary>
    /// A free cell costs 1 and a wall 4, so a detour of two extra cells beats shooting through a
    /// wall. Null means no way.
    /// </summary>
    static int? CostOf(Battle battle, Vector2 cell)
    {
        // Closes the cells with x from -1 to 1 and y of -5 or lower, whatever stands there.
        if (Math.Abs(cell.X) < 1.5f && cell.Y < -4.5f) return null;
        var block = battle.Arena.Bodies.OfType<Block>().FirstOrDefault(block => block.StopsTanks && block.Touches(cell, 0.5f));
        return block is null ? 1 : block.Kind == BlockKind.Wall ? 4 : null;
    }

    static Vector2 Round(Vector2 position) => new(MathF.Round(position.X), MathF.Round(position.Y));
}
