using System.Numerics;
using Velkor.Engine.Layout;
using Velkor.Engine.Text;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Games.Match3.Effects;
using Velkor.Zentrix.Games.Match3.Panels;
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3;

/// <summary>The view of the game: field, panels, effects and messages.</summary>
public sealed class Match3Scene : Component
{
    static readonly TextStyle ExtraMoveStyle = GameMessage.Outlined(Styles.Heading with { Size = 72, Color = Palette.GoldLight });
    static readonly TextStyle SmallPoints = GameMessage.Outlined(Styles.Heading with { Size = 60, Color = Palette.GoldLight });
    static readonly TextStyle LargePoints = GameMessage.Outlined(Styles.Display with { Size = 130, Color = Palette.GoldLight });

    readonly GameHost _host;
    readonly Node _messages;

    internal Match3Scene(Match3Game game, BoostersPanel boosters)
    {
        (_host, Boosters) = (game.Host, boosters);
        game.GameRoot.Add(this);
        NightSky.AddTo(game.GameRoot);
        var panels = Row(Goal.Node.Width(350), Moves.Grow()).Gap(Spacing.Medium).Across(Align.Stretch).Size(990, 130).At(Anchor.Top, 0, -GameBar.Height - 25);
        Stack(Field.At(Anchor.Center, 0, -35), panels, boosters.Size(990, BoostersPanel.Height).At(Anchor.Bottom, 0, 80))
            .Fill().Named("Table").SetParent(game.GameRoot);
        Effects = new(Field);
        Flights.Node.SetParent(game.Overlay);
        _messages = game.Overlay.AddChild("Messages").Fill();
    }

    public FieldView Field { get; } = new();

    public GoalPanel Goal { get; } = new();

    public MovesPanel Moves { get; } = new();

    public BoostersPanel Boosters { get; }

    internal FieldEffects Effects { get; }

    public Flights Flights { get; } = new();

    public Vector2 ScorePosition => _host.Bar.Score.ScreenRect.Center;

    /// <summary>Runs an action after a delay in game time, unless the scene has been destroyed.</summary>
    public void After(float seconds, Action action) => this.Sequence().Interval(seconds).Call(action);

    /// <summary>
    /// Shows the message above the special tile that earned the move, or below it if it is in the top row. The message stays within the
    /// screen.
    /// </summary>
    public void ShowExtraMove(Cell special)
    {
        var message = new GameMessage(Translate("Match3/Message.ExtraMove"), ExtraMoveStyle);
        var column = Math.Clamp(special.X, 2, TileField.Side - 3);
        message.Node.AnchoredPosition = Field.ScreenPositionOf(new Cell(column, special.Y) + (special.Y < TileField.Side - 1 ? Cell.Up : Cell.Down));
        message.Node.SetParent(_messages);
    }

    /// <summary>Shows points of a victory, which fly to the score.</summary>
    public void ShowPoints(int points, Vector2 position, bool isLarge, Action landed)
    {
        var message = new GameMessage($"+{points:N0}", isLarge ? LargePoints : SmallPoints) { Seconds = isLarge ? 0.5f : 0.1f, Destination = ScorePosition, Closed = landed };
        message.Node.AnchoredPosition = position with { X = Math.Clamp(position.X, 220, Screen.Size.X - 220) };
        message.Node.SetParent(_messages);
    }

    public void ShowEnd(string term, Action closed) => GameMessage.Ending(Translate(term), closed).Node.SetParent(_messages);
}
