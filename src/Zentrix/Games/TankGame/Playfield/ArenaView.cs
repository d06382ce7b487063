/*
 * Draws a battle in layers and reacts to its events. Bodies that exist at the start are shown by
 * the constructor, later ones when the arena reports them, and each goes to the layer that fits
 * its kind. Battle events lead to sound, shaking, particles, points or a new ground. Positions in
 * the rules are in cells and are multiplied by the cell size here.
 */
using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Velkor.Zentrix.Games.TankGame.Playfield;

/// <summary>Shows the arena from above. The ground has a different color in each stage.</summary>
sealed class ArenaView : Component
{
    public const float CellSize = 76;
    public const float Size = Arena.Side * CellSize;

    const float FrameWidth = 8;
    const float PointsScale = 0.75f;

    static readonly (Color Upper, Color Lower)[] Grounds =
    [
        (Color.Parse("#3B2E96"), Color.Parse("#241A66")),
        (Color.Parse("#1F5C8F"), Color.Parse("#153A6B")),
        (Color.Parse("#17706F"), Color.Parse("#104A57")),
        (Color.Parse("#7A3A8F"), Color.Parse("#4A2268")),
        (Color.Parse("#8F3A5E"), Color.Parse("#5C2250")),
        (Color.Parse("#332B66"), Color.Parse("#130E33")),
    ];

    readonly Battle _battle;
    readonly Panel _ground = new() { Style = Palette.Night };
    readonly Panel _frame = new() { Style = Palette.Night };
    readonly Node _floor = Layer("Floor");
    readonly Node _tanks = Layer("Tanks");
    readonly Node _bushes = Layer("Bushes");
    readonly Node _effects = Layer("Effects");
    /// <summary>
    /// The score when points were last shown.
    /// </summary>
    int _score;

    public ArenaView(Battle battle)
    {
        _battle = battle;
        // Later layers cover earlier ones, so bushes hide the tanks beneath them, and effects lie
        // above both. The frame reaches beyond the ground by its width on each side.
        Stack(
            new Node("Frame").Fill(-FrameWidth).With(_frame), new Node("Ground").Fill().With(_ground), Image(TankArt.Find("ground")).Fill(),
            _floor, _tanks, _bushes, _effects).Size(Size, Size).Named("Arena").Add(this);
        // Replaces the plain styles that the two panels start with.
        ShowGround();
        foreach (var body in battle.Arena.Bodies) Show(body);
        battle.Arena.Added += Show;
        battle.Taken += pickup => Reactions.To(pickup.Kind).Play();
        battle.Happened += React;
    }

    static Node Layer(string name) => new Node(name).Fill();

    /// <summary>
    /// Bushes are the one kind of block that goes above the tanks. Other blocks, and bodies not
    /// named here, lie on the floor.
    /// </summary>
    void Show(Body body) => new BodyView(_battle, body).Node.SetParent(body switch
    {
        Tank or Bullet or SpawnMarker => _tanks,
        Block { Kind: BlockKind.Bush } => _bushes,
        _ => _floor,
    });

    void React(BattleEvent battleEvent, Vector2 position)
    {
        if (battleEvent == BattleEvent.StageReached) ShowGround();
        if (battleEvent == BattleEvent.EnemyDestroyed) ShowPoints(position);
        var reaction = Reactions.To(battleEvent);
        reaction.Play();
        if (reaction.Shake > 0) this.ShakePosition(reaction.Shake, 0.4f, vibrato: 25);
        // Anything below this line is for reactions with particles; the rest end here.
        if (reaction.Particles is not { } style) return;
        var particles = new Particles { Style = style, AutoPlay = true };
        var node = _effects.AddChild($"{battleEvent}");
        node.AnchoredPosition = position * CellSize;
        // Each effect has its own node, which removes itself when the particles are done. The
        // handler is set before the component is added, since it plays automatically.
        particles.Finished += node.Destroy;
        node.Add(particles);
    }

    void ShowPoints(Vector2 position)
    {
        // Shows what the score has gained since the last destroyed enemy, so points earned in
        // between by other means are included.
        EarnedPoints.Show(_battle.Score - _score, _effects, position * CellSize, PointsScale);
        _score = _battle.Score;
    }

    void ShowGround()
    {
        // The stage counts from 0 and must stay below the number of grounds, which is 6.
        var (upper, lower) = Grounds[_battle.Stage];
        _ground.Style = new() { Fill = Gradient.Down(upper, lower), Radius = CornerRadius.Small / 2 };
        _frame.Style = Surfaces.Raised with { Fill = Gradient.Down(upper.Lighter(0.35f), lower.Lighter(0.25f)) };
    }
}
