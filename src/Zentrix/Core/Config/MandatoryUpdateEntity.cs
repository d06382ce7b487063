/*
 * Connects the version check with the screen that holds up an outdated player. The constructor
 * creates the event for verdicts, subscribes to it and then builds a MandatoryUpdateCheckerPm that
 * raises it. A positive verdict comes back to OnVersionChecked, which opens the screen and then
 * fires onVersionOutdated.
 */
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Screens.Notices;

namespace Velkor.Zentrix.Core.Config;

/// <summary>Stops the player of an outdated version: its screen leads to the store and nowhere else.</summary>
public sealed class MandatoryUpdateEntity : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required Template<MandatoryUpdateScreenView> mandatoryUpdateScreenView { get; init; }
        public required ReadOnlyObservableValue<ProvisionConfiguration?> provisionConfiguration { get; init; }
        public required IReadOnlyReactiveEvent<Action<bool>?> requestMandatoryUpdateCheck { get; init; }
        public required ReadOnlyObservableValue<bool> continuousUpdateCheckAllowed { get; init; }
        public required ReactiveTrigger onVersionOutdated { get; init; }
        public required string androidStoreLink { get; init; }
        public required string iosStoreLink { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public MandatoryUpdateEntity(Ctx ctx)
    {
        _ctx = ctx;
        var mandatoryUpdateChecked = AddUnsafe(new ReactiveEvent<VersionCheckData>());
        // Subscribed before the checker is built, so that a verdict reached during its
        // construction isn't missed.
        AddUnsafe(mandatoryUpdateChecked.Subscribe(OnVersionChecked));
        AddUnsafe(new MandatoryUpdateCheckerPm(new()
        {
            provisionConfiguration = ctx.provisionConfiguration,
            continuousUpdateCheckAllowed = ctx.continuousUpdateCheckAllowed,
            onMandatoryUpdateCheckRequest = ctx.requestMandatoryUpdateCheck,
            mandatoryUpdateChecked = mandatoryUpdateChecked,
        }));
    }

    void OnVersionChecked(VersionCheckData check)
    {
        // Only the verdict counts here; the type of the check makes no difference, since the
        // checker has already weighed it.
        if (!check.updateRequired) return;
        AddUnsafe(new MandatoryUpdateScreenEntity(new()
        {
            viewPrefab = _ctx.mandatoryUpdateScreenView,
            androidStoreLink = _ctx.androidStoreLink,
            iosStoreLink = _ctx.iosStoreLink,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        }));
        // Comes after the screen entity is built, so listeners react when it already exists.
        _ctx.onVersionOutdated.Notify();
    }
}
