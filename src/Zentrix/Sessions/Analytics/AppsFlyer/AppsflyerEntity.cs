/*
 * Wires the attribution service to the game within the constructor: it creates the receiver's
 * node, gives the receiver its two observables and starts the service. After that, answers arrive
 * through the receiver alone.
 */
namespace Velkor.Zentrix.Sessions.Analytics.AppsFlyer;

/// <summary>Starts the attribution service and keeps its receiver through all scenes.</summary>
public sealed class AppsflyerEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required IAppsFlyer appsFlyer { get; init; }
        public required string developmentKey { get; init; }
        public required string appleApplicationId { get; init; }
        public required ObservableValue<AppsFlyerConversionData?> conversionData { get; init; }
        public required ObservableValue<string?> attributionData { get; init; }
    }

    public AppsflyerEntity(Ctx ctx)
    {
        var node = new Node(nameof(AppsFlyerConversionDataReceiver));
        App.Scenes.Keep(node);
        var receiver = AttachComponent(node.Add(new AppsFlyerConversionDataReceiver()));
        // Comes before the start, since a callback that found no context would fail.
        receiver.SetCtx(new()
        {
            appsFlyer = ctx.appsFlyer,
            conversionData = ctx.conversionData,
            attributionData = ctx.attributionData,
        });
        // A start that throws is logged, and the entity is still created.
        Sending.Run(() => ctx.appsFlyer.Start(ctx.developmentKey, ctx.appleApplicationId, receiver));
    }
}
