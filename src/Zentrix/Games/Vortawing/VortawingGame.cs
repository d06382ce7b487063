using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Vortawing.Rules;
using Velkor.Zentrix.Games.Vortawing.Scene;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Vortawing;

/// <summary>The player flies a saucer between crystals: each tap makes it jump, and the first collision ends the game.</summary>
public sealed class VortawingGame : Component
{
    // A diamond that is collected within this time after the previous one sounds higher.
    const float StreakSeconds = 1.2f;

    const int MaxStreak = 10;

    readonly GameHost _host;
    readonly VortawingScene _scene;
    FlightTutorial? _tutorial;
    bool _hasBegun;
    int _streak;
    float _lastDiamond;

    public VortawingGame(GameHost host) : this(host, Random.Shared.Next()) { }

    public VortawingGame(GameHost host, int seed)
    {
        (_host, Flight) = (host, new(seed));
        host.GameRoot.AddChild("Vortawing").Fill().Add(this);
        _scene = new(host, Flight);
        _scene.Node.SetParent(Node);
        var touch = new GameTouch(host);
        touch.Pressed += _ => Tap();
        touch.Node.SetParent(Node);
        if (host.IsFirstGame)
        {
            var firstDiamond = Flight.Course.Obstacles.SelectMany(obstacle => obstacle.Diamonds).First();
            _scene.PointAt(firstDiamond);
            _tutorial = new(host, Flight, firstDiamond);
            _tutorial.Node.SetParent(Node);
        }

        Flight.Scored += host.AddPoints;
        Flight.Collected += Collect;
        Flight.PatternDone += CelebratePattern;
        Flight.SpedUp += SpeedUp;
        Flight.Crashed += Crash;
        Node.Own(host.Score.Subscribe(score => Flight.Score = score));
        host.GetPendingPoints = () => host.IsFirstGame && host.Score.Value == 0 ? VortawingContent.Consolation : 0;
        App.Sounds.Play(Clips.FlightMusic, loop: true, 0.5f);
    }

    public Flight Flight { get; }

    protected override void OnUpdate()
    {
        if (App.Clock.DeltaTime <= 0) return;
        if (!_hasBegun) Begin();
        Flight.Advance(App.Clock.DeltaTime);
        _tutorial?.Watch();
        if (_tutorial is { IsOver: true }) _tutorial = null;
        _scene.Show();
    }

    void Begin()
    {
        _hasBegun = true;
        _host.StartClock();
        _host.Analytics.TutorialStep("game_start");
        Tap();
    }

    void Tap()
    {
        if (!_hasBegun || Flight.IsOver) return;
        _tutorial?.Resume();
        App.Sounds.PlayOnce(Clips.FlyerUp);
        Haptics.Play(HapticType.RigidImpact);
        if (_tutorial?.IsHighEnough != true && Flight.Jump()) _scene.Flyer.Puff();
    }

    void Collect(Diamond diamond)
    {
        _streak = Flight.Time - _lastDiamond < StreakSeconds ? Math.Min(_streak + 1, MaxStreak) : 0;
        _lastDiamond = Flight.Time;
        App.Sounds.PlayOnce(Clips.FlyerDiamond, speed: Scale.SpeedOf(_streak));
        Haptics.Play(HapticType.LightImpact);
    }

    void CelebratePattern()
    {
        App.Sounds.PlayOnce(Clips.Success);
        _scene.QueueMessage(Translate("Vortawing/Bonus", VortawingContent.PatternPoints));
    }

    void SpeedUp()
    {
        App.Sounds.SetTempo(Clips.FlightMusic, Flight.Speed);
        App.Sounds.PlayOnce(Clips.FlyerFaster);
        _scene.QueueMessage(Translate("Vortawing/SpeedUp"));
    }

    void Crash()
    {
        // Pauses can cost a new player all points, but a first game never ends with 0.
        _host.AddPoints(_host.GetPendingPoints());
        _host.FinalizeScore();
        App.Sounds.PlayOnce(Clips.FlyerCrash);
        Haptics.Play(HapticType.Failure);
        _host.Summary.Add(("Vortawing/Story.Diamonds", $"{Flight.Diamonds}"));
        _host.Summary.Add(("Vortawing/Story.Time", $"{(int)Flight.Time / 60}:{(int)Flight.Time % 60:00}"));
        _scene.ShowCrash(() => _host.End());
    }
}
