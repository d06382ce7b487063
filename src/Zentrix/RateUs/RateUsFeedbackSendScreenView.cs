namespace Velkor.Zentrix.RateUs;

public sealed class RateUsFeedbackSendScreenView : BaseViewBehaviour
{
    public required Button ActionButton { get; init; }
}
