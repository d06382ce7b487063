/*
 * Binds a poster's button to the shared selection command, with the widget's own game type as the
 * argument.
 */
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Menu.Lobby;

/// <summary>A game to choose.</summary>
public sealed class GameItemWidget : BaseViewBehaviour
{
    public required Button ActionButton { get; init; }
    public required GameType GameType { get; init; }

    public void SetCtx(ObservableCommand<GameType> selectGameCommand) => ActionButton.Bind(selectGameCommand, GameType);
}
