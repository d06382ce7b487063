/*
 * Connects a battle with its host, the steering pad and the scene. Each update sets the engine
 * sounds, advances the battle with the pad's direction and passes new points to the host. A defeat
 * or the player's leaving goes through Finish, which ends the battle, adds the bonuses and reports
 * the rest. The score reported so far is remembered, so that the host gets only the difference.
 */
using System.Numerics;
using Velkor.Zentrix.Games.TankGame.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.TankGame;

/// <summary>Runs the simulation on its host: advances time, adds points, and ends the game when the battle is over.</summary>
public sealed class TanksGame : Component
{
    /// <summary>Long frames are split into several steps, so that nothing passes through a wall.</summary>
    const float MaxStepSeconds = 1 / 50f;

    readonly GameHost _host;
    readonly SteeringPad _pad;
    readonly TanksScene _scene;
    int _reportedScore;

    public TanksGame(GameHost host) : this(host, new Battle(Random.Shared.Next())) { }

    public TanksGame(GameHost host, Battle battle)
    {
        (_host, Battle, _pad) = (host, battle, new(host));
        _scene = new(battle, _pad);
        _scene.Node.SetParent(host.GameRoot);
        _scene.Node.Add(this);
        // Counts what the host hasn't received yet, including bonuses that Finish would add.
        host.GetPendingPoints = () => (uint)(Battle.Score - _reportedScore + Battle.Bonuses);
        Node.Own(host.Leaving.Subscribe(_ => Finish(DefeatReason.GaveUp)));
        App.Sounds.Play(Clips.GameMusic, loop: true, 0.5f);
    }

    public Battle Battle { get; }

    protected override void OnUpdate()
    {
        var seconds = App.Clock.DeltaTime;
        // Comes before the early return, so that the engine falls silent while time stands still
        // or once the battle is over.
        PlayEngine(isRunning: seconds > 0);
        if (seconds == 0 || Battle.IsOver) return;
        _host.StartClock();
        // A frame of 0.05 seconds gives 3 equal steps of about 0.017 seconds.
        var steps = (int)MathF.Ceiling(seconds / MaxStepSeconds);
        for (var i = 0; i < steps; i++) Battle.Step(seconds / steps, _pad.Direction);
        ReportPoints();
        if (Battle.Defeat is { } reason) ShowDefeat(reason);
    }

    void ShowDefeat(DefeatReason reason)
    {
        Finish(reason);
        // Follows Finish, so that the bonuses have already been reported to the host.
        _host.FinalizeScore();
        App.Sounds.PlayOnce(Clips.GameLost);
        _scene.ShowMessage($"TankGame/Defeat.{reason}", () =>
        {
            _host.Summary.Add(("TankGame/Story.Stage", $"{Battle.Stage + 1}"));
            _host.Summary.Add(("TankGame/Story.Enemies", $"{Battle.EnemiesDestroyed}"));
            _host.End();
        });
    }

    void Finish(DefeatReason reason)
    {
        Battle.End(reason);
        Battle.AddBonuses();
        ReportPoints();
    }

    void ReportPoints()
    {
        // The check keeps a negative difference from wrapping around to a huge number in the cast.
        if (Battle.Score > _reportedScore) _host.AddPoints((uint)(Battle.Score - _reportedScore));
        _reportedScore = Battle.Score;
    }

    void PlayEngine(bool isRunning)
    {
        var (isOn, isDriving) = (isRunning && Battle is { IsOver: false, Player.IsGone: false }, _pad.Direction != Vector2.Zero);
        Switch(Clips.TankMove, isOn && isDriving);
        Switch(Clips.TankIdle, isOn && !isDriving);

        static void Switch(Engine.Sound.Clip clip, bool isPlaying)
        {
            if (isPlaying) App.Sounds.Play(clip, loop: true, 0.5f);
            else App.Sounds.Stop(clip);
        }
    }
}
