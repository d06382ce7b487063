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

/// <summary>All that the player sees of the game.</summary>
public sealed class Match3Scene : Component
{
    static readonly TextStyle News = GameMessage.Loud(Styles.Heading with { Size = 72, Color = Palette.GoldLight });
    static readonly TextStyle Ending = GameMessage.Loud(Styles.Display with { Size = 112 });

    readonly Node _messages;

    public Match3Scene(GameHost host)
    {
        host.Stage.Add(this);
        NightSky.AddTo(host.Stage);
        var panels = Row(Goal.Node.Width(350), Moves.Grow()).Gap(Room.Medium).Size(990, 160).At(Anchor.Top, 0, -GameBar.Height - 10);
        Stack(Field.At(Anchor.Center, 0, -35), panels).Fill().Named("Table").SetParent(host.Stage);
        Flights.Node.SetParent(host.Front);
        _messages = host.Front.AddChild("Messages").Fill();
    }

    public FieldView Field { get; } = new();

    public GoalPanel Goal { get; } = new();

    public MovesPanel Moves { get; } = new();

    public Flights Flights { get; } = new();

    /// <summary>Calls it on game time, unless the game is gone by then.</summary>
    public void After(float seconds, Action action) => this.Sequence().Interval(seconds).Call(action);

    /// <summary>Above the special that brought it, but never beyond the edge.</summary>
    public void ShowExtraMove(Cell special)
    {
        var message = new GameMessage(Translate("Match3/Message.ExtraMove"), News) { Seconds = 0.6f };
        var column = Math.Clamp(special.X, 2, BlocksField.Side - 3);
        message.Node.AnchoredPosition = Field.OnScreen(special with { X = column }) + new Vector2(0, FieldView.CellSize);
        message.Node.SetParent(_messages);
    }

    public void ShowEnd(string term, Action gone) =>
        new GameMessage(Translate(term), Ending) { Seconds = 1.4f, Gone = gone }.OnBand().Node.SetParent(_messages);
}
