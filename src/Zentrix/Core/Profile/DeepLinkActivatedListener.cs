/*
 * Passes newly followed links on to the shared link value, which UrlParserPm then takes apart.
 * Nothing is heard until SetCtx has run.
 */
namespace Velkor.Zentrix.Core.Profile;

/// <summary>Takes over each link that is followed while the program runs.</summary>
public sealed class DeepLinkActivatedListener : BaseViewBehaviour
{
    Ctx _ctx;

    public readonly record struct Ctx
    {
        public required ObservableValue<AbsoluteUrlData> absoluteUrl { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        // The context is stored before subscribing, because the handler writes through it.
        _ctx = ctx;
        Node.Own(App.Lifecycle.LaunchLink.SubscribeToChanges(OnDeepLinkActivated));
        App.Scenes.Keep(Node);
    }

    void OnDeepLinkActivated(string url) =>
        _ctx.absoluteUrl.Value = new() { url = url, sourceType = AbsoluteUrlSourceType.STARTUP };
}
