namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Tells what is missing, and leads to where there is more.</summary>
public sealed class NoMoneyView : BaseViewBehaviour
{
    public required Button GoToButton { get; init; }
    public required Button CloseButton { get; init; }
}
