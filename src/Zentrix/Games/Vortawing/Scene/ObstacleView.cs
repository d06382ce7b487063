using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Vortawing.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Vortawing.Scene;

/// <summary>The view of an obstacle: rocks, rockets and diamonds, with warning signs for the rockets.</summary>
sealed class ObstacleView : Component
{
    readonly Obstacle _obstacle;
    readonly Camera _camera;
    readonly List<(Rock Rock, Node Node)> _rocks = [];
    readonly Dictionary<Diamond, DiamondView> _diamonds = [];
    readonly Dictionary<Rock, Node> _signs = [];

    public ObstacleView(Obstacle obstacle, Camera camera)
    {
        (_obstacle, _camera) = (obstacle, camera);
        new Node(obstacle.Plan.Name).Add(this);
        foreach (var rock in obstacle.Rocks) _rocks.Add((rock, Build(rock)));
        foreach (var diamond in obstacle.Diamonds)
        {
            var view = new DiamondView(diamond);
            view.Node.SetParent(Node);
            _diamonds.Add(diamond, view);
        }
    }

    public void Show()
    {
        foreach (var (rock, node) in _rocks)
        {
            node.Position = rock.Position;
            if (rock.Shape == Shape.Rocket) Warn(rock);
        }
    }

    public bool TryCollect(Diamond diamond)
    {
        if (!_diamonds.TryGetValue(diamond, out var view)) return false;
        view.Collect();
        return true;
    }

    public bool TryPointAt(Diamond diamond)
    {
        if (!_diamonds.TryGetValue(diamond, out var view)) return false;
        view.PointAt();
        return true;
    }

    protected override void OnDestroyed()
    {
        foreach (var sign in _signs.Values) sign.Destroy();
    }

    /// <summary>The pictures point up, and have the same centers as the collision shapes.</summary>
    Node Build(Rock rock)
    {
        var (picture, width) = rock.Shape == Shape.Column ? ("column", 1.5f) : rock.Shape == Shape.Boulder ? ("boulder", 1.9f) : ("rocket", 0.8f);
        var sprite = Sprite(Pictures.Find($"Vortawing/{picture}"), width);
        sprite.Node.Rotation = rock.Shape == Shape.Boulder ? 0 : rock.Degrees - 90;
        sprite.Node.Position = rock.Position;
        sprite.Node.SetParent(Node);
        return sprite;
    }

    /// <summary>Shows a sign at the edge of the screen, at the rocket's height, until the rocket is visible.</summary>
    void Warn(Rock rocket)
    {
        if (!_obstacle.IsReached) return;
        var position = _camera.WorldToScreen(rocket.Position);
        if (!_signs.TryGetValue(rocket, out var sign)) _signs.Add(rocket, BuildSign(position.Y));
        else if (position.X <= Screen.Size.X) sign.Destroy();
    }

    Node BuildSign(float height)
    {
        App.Sounds.PlayOnce(Clips.Warning);
        var sign = Stack(Icon("warning", 76)).Size(120, 120).On(Surfaces.Coral.Rounded).Named("Warning");
        (sign.IsScreenSpace, sign.SortingOrder) = (true, 9);
        sign.At(Anchor.Right, -40, height - Screen.Size.Y / 2);
        sign.SetParent(_camera.Node);
        sign.ScaleTo(0.8f, 0.25).BackAndForth();
        return sign;
    }
}
