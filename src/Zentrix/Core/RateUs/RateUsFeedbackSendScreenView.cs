/*
 * Gives access to the screen's button, which must be set at creation.
 */
using Velkor.Engine.Widgets;

namespace Velkor.Zentrix.Core.RateUs;

public sealed class RateUsFeedbackSendScreenView : BaseViewBehaviour
{
    public required Button ActionButton { get; init; }
}
