/*
 * Binds the game widgets to the selection command, then shows just those whose type is among the
 * offered games.
 */
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Menu.Lobby;

/// <summary>Shows the games that the server offers.</summary>
public sealed class GameSelectorEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required GameSelectorView View { get; init; }
        public required ReadOnlyObservableList<GameData> Games { get; init; }
        public required ObservableCommand<GameType> SelectGameCommand { get; init; }
    }

    public GameSelectorEntity(Ctx ctx)
    {
        foreach (var widget in ctx.View.GameWidgetsList) widget.SetCtx(ctx.SelectGameCommand);
        // The handler also runs on subscribing, so the widgets match the list before its count
        // first changes.
        AddUnsafe(ctx.Games.ObserveCountChanged(notifyCurrentCount: true).Subscribe(_ =>
        {
            foreach (var widget in ctx.View.GameWidgetsList)
                widget.Node.Active = ctx.Games.Any(game => game.type == widget.GameType);
        }));
    }
}
