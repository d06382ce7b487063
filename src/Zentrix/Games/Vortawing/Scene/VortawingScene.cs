using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Velkor.Zentrix.Games.Vortawing.Scene;

/// <summary>The view of a flight. The camera follows it at a fixed height, so that most of the screen lies ahead.</summary>
sealed class VortawingScene : Component
{
    /// <summary>Screen units per world unit.</summary>
    const float UnitSize = 100;

    const float ViewAhead = 3.4f;
    const float MessageSeconds = 1;

    /// <summary>The sky changes after this many stages, to show the player's progress.</summary>
    const int StagesPerSky = 3;

    const float NewSkySeconds = 2;

    readonly Flight _flight;
    readonly Camera _camera = new() { HalfHeight = Screen.Size.Y / 2 / UnitSize };
    readonly Node _world = Stack().Fill().Named("World");
    readonly Node _course = new("Course") { SortingOrder = 2 };
    readonly Image[] _skies = [.. ((string[])["sky", "sky-night", "sky-dawn"]).Select(name => Image(Pictures.Find($"Vortawing/{name}")).Fill().Hidden())];
    readonly Landscape[] _landscapes =
    [
        new("clouds", top: 1560, parallax: 0.08f),
        new("hills-far", top: 700, parallax: 0.2f),
        new("hills-near", top: 500, parallax: 0.45f),
        new("ground", top: UnitSize * (VortawingContent.Ground + 0.2f) + Screen.Size.Y / 2, parallax: 1),
    ];

    readonly Dictionary<Obstacle, ObstacleView> _obstacles = [];
    readonly FlightPanel _panel;
    readonly Node _messages = Stack().Fill().Named("Messages");
    readonly Queue<string> _waiting = [];
    double _nextMessage;
    Image _sky;

    public VortawingScene(GameHost host, Flight flight)
    {
        _flight = flight;
        _panel = new(host, flight);
        _world.Add(_camera);
        _course.SetParent(_world);
        Flyer.Node.SortingOrder = 3;
        Flyer.Node.SetParent(_world);
        _sky = _skies[0];
        _sky.Node.Active = true;
        var (background, ground) = (Stack([.. _skies, .. _landscapes[..^1]]).Fill(), _landscapes[^1]);
        Stack(background, _world, ground, _panel, _messages).Fill().Named("Scene").Add(this);

        foreach (var obstacle in flight.Course.Obstacles) Build(obstacle);
        flight.Course.Added += Build;
        flight.Course.Removed += obstacle =>
        {
            _obstacles.Remove(obstacle, out var view);
            view!.Node.Destroy();
        };
        flight.Collected += diamond => _obstacles.Values.First(view => view.TryCollect(diamond));
        Show();
    }

    public FlyerView Flyer { get; } = new();

    public void Show()
    {
        _camera.Center = new(_flight.Position.X + ViewAhead, 0);
        foreach (var landscape in _landscapes) landscape.Follow(_flight.Position.X * UnitSize);
        foreach (var obstacle in _obstacles.Values) obstacle.Show();
        Flyer.Show(_flight);
        _panel.Show();
        if (_skies[_flight.Stage / StagesPerSky] is var sky && sky != _sky) ChangeSky(sky);
        if (_waiting.Count > 0 && App.Clock.Time >= _nextMessage) ShowMessage(_waiting.Dequeue());
    }

    public void QueueMessage(string message) => _waiting.Enqueue(message);

    /// <summary>Marks a diamond with an arrow, for new players.</summary>
    public void PointAt(Diamond diamond) => _obstacles.Values.First(view => view.TryPointAt(diamond));

    public void ShowCrash(Action closed)
    {
        _panel.Node.Active = _messages.Active = false;
        _camera.Shake(0.3f, 0.5);
        Flyer.Crash();
        var flash = Stack().Fill().Named("Flash").Add(new Panel { Style = Color.White });
        flash.Node.SetParent(Node);
        flash.FadeTo(0, 0.35).From(0.7f).OnComplete(flash.Node.Destroy);
        new GameMessage(Translate("Vortawing/Crashed"), GameMessage.Large) { Seconds = 1, Closed = closed }.WithBanner().Node.SetParent(Node);
    }

    void Build(Obstacle obstacle)
    {
        var view = new ObstacleView(obstacle, _camera);
        view.Node.SetParent(_course);
        _obstacles.Add(obstacle, view);
    }

    void ChangeSky(Image sky)
    {
        var oldSky = _sky;
        _sky = sky;
        sky.Node.Active = true;
        sky.FadeTo(1, NewSkySeconds).From(0).OnComplete(() => oldSky.Node.Active = false);
    }

    void ShowMessage(string text)
    {
        _nextMessage = App.Clock.Time + MessageSeconds;
        var message = new GameMessage(text, GameMessage.Large with { Size = 88, Color = Palette.GoldLight }) { Seconds = 0.5f };
        message.Node.AnchoredPosition = new Vector2(Screen.Size.X / 2, Screen.Size.Y * 0.76f);
        message.Node.SetParent(_messages);
    }
}
