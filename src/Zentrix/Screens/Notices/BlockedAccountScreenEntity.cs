/*
 * Waits for a trigger, then reports the showing to analytics and puts the blocked-account notice
 * on the UI root. The notice is attached to this entity, and its button opens the contact address
 * without closing it.
 */
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Services.Analytics;

namespace Velkor.Zentrix.Screens.Notices;

/// <summary>Tells that the account is blocked. There is no way on from here but to write to us.</summary>
public sealed class BlockedAccountScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<BlockedAccountScreenView> viewPrefab { get; init; }
        public required string contactUrl { get; init; }
        public required IReadOnlyReactiveTrigger showScreenTrigger { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    /// <summary>
    /// Each firing of the trigger builds another notice; an earlier one isn't looked for or
    /// removed.
    /// </summary>
    public BlockedAccountScreenEntity(Ctx ctx) => AddUnsafe(ctx.showScreenTrigger.Subscribe(() =>
    {
        ctx.analytics.BlockedAccountShow();
        var view = AttachComponent(ctx.UiBuilderCtx.UiRoot.Instantiate(ctx.viewPrefab));
        view.ContactButton.Clicked += () => App.Device.OpenAddress(ctx.contactUrl);
    }));
}
