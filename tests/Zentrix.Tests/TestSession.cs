using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Framework.RemoteConfig;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Storage;
using Zentrix.Tests.Net;

namespace Zentrix.Tests;

/// <summary>
/// A signed-in player, without the startup sequence. Tests tap on screens, and save screenshots as artifacts/gallery/NAME.png for people
/// to look at.
/// </summary>
public sealed class TestSession : IDisposable
{
    static readonly string Folder = Path.Combine(FindRoot(), "artifacts", "gallery");

    readonly Headless _game;
    readonly Headless? _ownGame;

    /// <summary>If there is an online game, the player has an account on its server. By default, that is a new guest.</summary>
    public TestSession(OnlineGame? online = null, AuthenticationData? player = null)
    {
        _game = online?.Game ?? (_ownGame = new());
        Translations.Load(typeof(Palette).Assembly, "Texts");
        Label.CommonSprites = Sprites.Read();
        App.Scenes.Register("Gallery", _ => { });
        App.Scenes.Load("Gallery");
        _game.Frame();
        Root = App.Scenes.Active.Root;
        Root.Add(new Image { Picture = Pictures.Find("Brand/night") });
        Loading = new();
        Loading.Node.SetParent(Root);
        InputBlock = Root.AddChild("BlockInput").Fill().Covers().Hidden();
        Services = new(
            Root.AddChild("UiRoot").Fill(), InputBlock, Loading,
            new() { ApiHost = online?.Url ?? "http://127.0.0.1/" });
        Services.Identity.Value = player ?? online?.SignUp().Value ?? new("player", "token");
        Session = new(Services);
        Session.OpenStorage(new Dictionary<string, string>());
        Menu = Session.Own(Services.Enter(AppState.Menu));
    }

    public Headless Game => _game;

    public Node Root { get; }

    public Node InputBlock { get; }

    public LoadingScreen Loading { get; }

    public AppServices Services { get; }

    public Session Session { get; }

    /// <summary>Dispose it to simulate a player who isn't in the menu.</summary>
    public IDisposable Menu { get; }

    /// <summary>The player's key-value store on this device.</summary>
    public PrefsKeyValueStorage Storage => Services.LocalStorage;

    /// <summary>The configuration of a player without A/B test groups, before it is loaded from the server.</summary>
    public Configuration NewConfiguration() => Session.Own(
        new Configuration(Session, new(new FileRemoteConfig("none"), TimeSpan.Zero, new ObservableValue<bool>(true))));

    public void Tap(string text) => _game.Tap(text);

    public void Show(IHasNode item) => item.Node.SetParent(Root);

    public static string PathOfScreenshot(string name)
    {
        Directory.CreateDirectory(Folder);
        return Path.Combine(Folder, $"{name}.png");
    }

    /// <summary>Waits for animations to end, saves a screenshot, and checks that no label shows a term without a translation.</summary>
    public void SaveScreenshot(string name, double after = 1)
    {
        _game.Run(after);
        AwaitAvatars();
        _game.SavePicture(PathOfScreenshot(name));
        foreach (var label in App.Scenes.Root.FindAll<Label>())
            Assert.False(label.Node.ActiveInHierarchy && LooksLikeTerm(label.Text), $"{name} shows the term {label.Text}");
    }

    /// <summary>A thumbnail, for cheap comparison of screens.</summary>
    public SKColor[] DrawSmall()
    {
        using var picture = _game.Draw(0.1f);
        return picture.Pixels;
    }

    public void Dispose()
    {
        Translations.Language = "English";
        Session.Dispose();
        Services.Dispose();
        _ownGame?.Dispose();
    }

    // Avatars are read on other threads.
    void AwaitAvatars()
    {
        // The loading screen has an avatar view before the player has an avatar.
        var awaited = Root.FindAll<AvatarView>().Except(Loading.Node.FindAll<AvatarView>()).ToList();
        for (var i = 0; i < 100 && awaited.Any(view => view.IsAlive && view.AvatarImage.Picture is null); i++)
        {
            Thread.Sleep(5);
            _game.Frame();
        }
    }

    // Terms look like "Menu.Play" or "Blocks/GameOver.NoPlace".
    static bool LooksLikeTerm(string text) =>
        text.Length > 3 && !text.Contains(' ') && text.Split('.') is [{ Length: > 1 } first, { Length: > 1 } second, ..]
        && char.IsUpper(first[0]) && char.IsUpper(second[0]);

    public static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Zentrix.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
