/*
 * Builds the picture of the battle from background, arena, status panel and steering pad, with a
 * node for messages on top of the list. It announces each new stage itself, while the ending is
 * shown on request through ShowMessage, which hands over the action for closing.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Games.TankGame.Panels;
using Velkor.Zentrix.Games.TankGame.Playfield;
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Velkor.Zentrix.Games.TankGame;

sealed class TanksScene : Component
{
    readonly Node _messages = new Node("Messages").Fill();

    public TanksScene(Battle battle, SteeringPad pad)
    {
        var background = new Node("Background").Fill();
        NightSky.AddTo(background);
        var arena = new ArenaView(battle).At(Anchor.Top, 0, -GameBar.Height);
        // Sits below the arena: the offset adds up the bar, the arena's height and a gap.
        var status = new StatusPanel(battle).Size(ArenaView.Size, StatusPanel.Height).At(Anchor.Top, 0, -GameBar.Height - ArenaView.Size - Spacing.Large);
        Stack(background, arena, status, pad, _messages).Fill().Named("Tanks").Add(this);
        battle.Happened += (battleEvent, _) =>
        {
            // Stages count from 0, but the player sees them from 1.
            if (battleEvent == BattleEvent.StageReached) Show(new(Translate("TankGame/Stage", battle.Stage + 1), GameMessage.Large));
        };
    }

    /// <summary>Shows why the game is over.</summary>
    public void ShowMessage(string term, Action closed) => Show(GameMessage.Ending(Translate(term), closed));

    void Show(GameMessage message) => message.Node.SetParent(_messages);
}
