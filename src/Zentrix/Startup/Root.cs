using System.Globalization;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Startup;

/// <summary>Shows the loading screen until the server is ready, then creates the services and the <see cref="SessionManager"/>.</summary>
public sealed class Root : BaseDisposable
{
    readonly LoadingScreen _loading = new();
    readonly DeepLinks _links;

    public Root(Task<(Uri Address, bool IsRestored)> server)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
        _links = Own(new DeepLinks());
        // This node survives scene changes until the program ends, and owns this object.
        var persistentRoot = new Node("IndestructibleUiRoot").Fill();
        _loading.Node.SetParent(persistentRoot);
        persistentRoot.Own(this);
        App.Scenes.Persist(persistentRoot);
        LoadMainScene(server);
    }

    async void LoadMainScene(Task<(Uri Address, bool IsRestored)> server)
    {
        using var loading = _loading.Show(LoadingScreenType.Default);
        var scene = await WhileAlive(App.Scenes.Load(MainScene.Name));
        await WhileAlive(Task.WhenAny(server));
        if (server.IsFaulted)
        {
            App.Lifecycle.Quit();
            return;
        }

        var (address, isRestored) = await server;
        var inputBlock = scene.Root.AddChild("BlockInput").Fill().Covers().Hidden().OnLayer(ScreenLayer.InputBlock);
        var services = Own(new AppServices(scene.Root.AddChild("UiRoot").Fill(), inputBlock, _loading, new() { ApiHost = address.ToString() }));
        if (isRestored) services.Open(new RestoredDataScreen());
        Own(new SessionManager(services, _links));
    }
}
