namespace Velkor.Zentrix.Tournaments.NoMoney;

public sealed class NoMoneyPlayFreeScreenView : BaseViewBehaviour
{
    public required Button PlayFreeButton { get; init; }
    public required Button CloseButton { get; init; }
}
