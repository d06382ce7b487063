using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Startup;

/// <summary>The program's entry points.</summary>
public static class Product
{
    /// <summary>Starts the game on a server.</summary>
    /// <param name="server">Ends with "/".</param>
    /// <param name="isRestored">Whether the server's data were restored from a backup. If so, the player is informed.</param>
    public static void Start(Uri server, bool isRestored = false) => StartWhenUp(Task.FromResult((server, isRestored)));

    /// <summary>
    /// Starts the game while its server is still starting: the loading screen is shown until the server is ready. If the server fails, the
    /// program quits, and the caller reports the reason.
    /// </summary>
    public static void StartWhenUp(Task<(Uri Address, bool IsRestored)> server)
    {
        Prepare();
        _ = new Root(server);
    }

    /// <summary>Plays one game again and again, without a server and without signing in.</summary>
    public static async void Play(GameType game, JRaw? settings)
    {
        Prepare();
        var scene = await App.Scenes.Load(MainScene.Name);
        var loading = new LoadingScreen();
        var inputBlock = scene.Root.AddChild("BlockInput").Hidden();
        loading.Node.SetParent(scene.Root);
        var services = new AppServices(scene.Root.AddChild("UiRoot").Fill(), inputBlock, loading, new() { ApiHost = "http://localhost/" });
        scene.Root.Own(services);
        services.Identity.Value = new("nobody", "");
        var session = services.Own(new Session(services));
        _ = Clips.PrepareAsync();
        while (true)
        {
            var isFirst = game.Rules.HasStartScreen && !StartScreen.WasStartedBefore(game);
            await GameHost.PlayAsync(session, new(game) { Settings = settings, IsFirstGame = isFirst });
        }
    }

    static void Prepare()
    {
        App.Screen.TargetFrameRate = 60;
        App.Screen.StaysAwake = true;
        Translations.Load(typeof(Product).Assembly, "Texts");
        App.Scenes.Register(MainScene.Name, MainScene.Build);
    }
}
