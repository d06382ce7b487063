namespace Velkor.Zentrix.Menu.Lobby;

/// <summary>All games that the product knows.</summary>
public sealed class GameSelectorView : BaseViewBehaviour
{
    public required IReadOnlyList<GameItemWidget> GameWidgetsList { get; init; }
}
