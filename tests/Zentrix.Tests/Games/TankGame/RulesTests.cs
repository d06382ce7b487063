/*
 * Checks the rules of a battle directly, without a host or pointer. Start creates a battle on a
 * small map, collects its events in _events and steps until the player's tank has appeared; Run
 * then moves time on with constant steering. xUnit creates a new instance for each test case, so
 * the events of one case don't reach another.
 */
using System.Numerics;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Zentrix.Tests.Games.TankGame;

public sealed class RulesTests
{
    static readonly ArenaMap Empty = new([.. Enumerable.Repeat(".............", Arena.Side)]);

    readonly List<BattleEvent> _events = [];

    [Fact]
    public void The_tank_fires_only_while_it_stands_still()
    {
        var battle = Start(Empty);
        Run(battle, 2, Vector2.UnitY);
        Assert.DoesNotContain(BattleEvent.PlayerFired, _events);
        // This makes two steps, because 0.0033 seconds are still left after the first.
        Run(battle, 0.02f);
        Assert.Contains(BattleEvent.PlayerFired, _events);
    }

    [Fact]
    public void Bullets_disappear_at_the_border_so_that_new_ones_can_be_fired()
    {
        var battle = Start(Empty);
        Run(battle, 12);
        // If bullets kept their places after leaving the arena, the shots would stop at
        // MaxPlayerBullets.
        Assert.True(_events.Count(battleEvent => battleEvent == BattleEvent.PlayerFired) > 2 * TankContent.MaxPlayerBullets);
        Assert.InRange(battle.Arena.Bodies.Count(body => body is Bullet { IsFromPlayer: true }), 0, TankContent.MaxPlayerBullets);
    }

    [Theory]
    [InlineData('#', true, true)]
    [InlineData('X', true, false)]
    [InlineData('~', false, false)]
    [InlineData('^', false, false)]
    public void Only_walls_and_barriers_stop_bullets_and_only_walls_break(char mark, bool stops, bool breaks)
    {
        var battle = Start(With(mark, column: 4, row: 8));
        // Without steering the tank stands and fires, and the mark lies in its line of fire.
        Run(battle, 1);
        Assert.Equal(stops, _events.Contains(BattleEvent.BulletBurst));
        Assert.Equal(breaks, _events.Contains(BattleEvent.WallBroken));
    }

    [Theory]
    [InlineData('#', false)]
    [InlineData('X', false)]
    [InlineData('~', false)]
    [InlineData('^', true)]
    public void Only_bushes_let_tanks_through(char mark, bool isPassed)
    {
        var battle = Start(With(mark, column: 4, row: 11));
        Run(battle, 1, Vector2.UnitY);
        // The mark lies just above the tank's starting place, so only a tank that drove through
        // gets higher than this.
        Assert.Equal(isPassed, battle.Player!.Position.Y > -5);
    }

    [Fact]
    public void The_third_boost_ends_the_first()
    {
        var battle = Start(Empty);
        Take(PickupKind.Shield);
        Take(PickupKind.Stone);
        Assert.True(battle.HasShield);
        // The map has no blocks of its own, so these five come from the Stone pickup.
        Assert.Equal(5, battle.Arena.Bodies.Count(body => body is Block { Kind: BlockKind.Barrier }));
        Take(PickupKind.QuickFire);
        Assert.False(battle.HasShield);
        // The newest boost takes the place of the oldest, so QuickFire comes first here and Stone
        // keeps its second place.
        Assert.Equal([PickupKind.QuickFire, PickupKind.Stone], battle.Boosts.Select(boost => boost!.Kind));
        Take(PickupKind.Life);
        Assert.Equal(TankContent.Lives + 1, battle.Lives);

        void Take(PickupKind kind) => battle.Take(new(kind, default));
    }

    [Fact]
    public void Low_fuel_is_reported_once_until_refueled_and_an_empty_tank_ends_the_game()
    {
        var battle = Start(Empty);
        battle.Step(40, default);
        battle.Step(5, default);
        // The 45 seconds are split in two steps to show that low fuel isn't reported again in the
        // next step.
        Assert.Single(_events, BattleEvent.FuelIsLow);
        battle.Take(new(PickupKind.Fuel, default));
        battle.Step(20, default);
        Assert.Equal(2, _events.Count(battleEvent => battleEvent == BattleEvent.FuelIsLow));
        battle.Step(20, default);
        Assert.Equal((DefeatReason.FuelIsOut, 0), (battle.Defeat, battle.Fuel));
    }

    static ArenaMap With(char mark, int column, int row)
    {
        var rows = Enumerable.Repeat(".............", Arena.Side).ToArray();
        // Replacing one character keeps the row's length: '#' in column 4 gives "....#........".
        rows[row] = rows[row].Remove(column, 1).Insert(column, $"{mark}");
        return new(rows);
    }

    Battle Start(ArenaMap map)
    {
        var battle = new Battle(seed: 1, map);
        // Listening begins before the first step, so events from before the tank appears are
        // recorded too.
        battle.Happened += (battleEvent, _) => _events.Add(battleEvent);
        while (battle.Player is null) battle.Step(1 / 60f, default);
        return battle;
    }

    static void Run(Battle battle, float seconds, Vector2 steering = default)
    {
        // A rest shorter than a frame still costs a full step.
        for (; seconds > 0; seconds -= 1 / 60f) battle.Step(1 / 60f, steering);
    }
}
