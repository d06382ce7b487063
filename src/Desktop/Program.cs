using System.Net.Sockets;
using LocalServer;
using Velkor.Desktop;
using Velkor.Engine;
using Velkor.Engine.Logging;
using Velkor.Engine.Platform;
using Velkor.Engine.Storage;
using Velkor.Engine.Timing;
using Velkor.Framework.Console;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Startup;

ParentConsole.Connect();
try
{
    var options = Options.Read(args);
    if (options.ShowHelp) Console.WriteLine(Options.Help);
    else Start(options);
    return 0;
}
catch (Exception error) when (error is ArgumentException or IOException or SocketException or UnauthorizedAccessException)
{
    return Fail(error.Message);
}
catch (NoDisplayException)
{
    return Fail("There is no display to open a window on, or its libraries are missing (packages libx11-6 and libxext6).\n" +
        "Without a display, install the packages xvfb and xauth, and start the game with: xvfb-run ./run");
}

static void Start(Options options)
{
    // The data folder of another server is named after its address, and contains preferences.json.
    FilePermissions.RestrictToOwner(options.DataFolder, name =>
        name is "running" or "local" or "games" || File.Exists(Path.Combine(options.DataFolder, name, "preferences.json")));
    using var instance = SingleInstance.Acquire(options.DataFolder, options.Link);
    if (instance is null) return;

    using var backend = options.Game is null ? new Backend(options) : null;
    var data = backend?.DataFolder ?? Path.Combine(options.DataFolder, "games");
    FilePermissions.RestrictToOwner(data, _ => true);
    // Opening the window takes a while, so the storage is loaded in parallel.
    var storage = Task.Run(() => new FileStorage(data));
    using var window = new Window("Zentrix", Pictures.Find("Brand/night"));
    var device = new DesktopDevice { Kind = options.Device, IsDevelopmentEditor = options.IsDevelopmentEditor };
    using var app = new App(TimeProvider.System, storage.GetAwaiter().GetResult(), device);
    // Logs the exceptions of tasks that are never awaited.
    TaskScheduler.UnobservedTaskException += (_, e) => Log.Exception(e.Exception.GetBaseException());
    App.Sounds.ConnectSpeaker();
    App.Lifecycle.OpenLink(options.Link);
    if (options.ReadsConsole) DeveloperConsole.Listen(Console.In);
    instance.Listen(link =>
    {
        window.BringToFront();
        if (link != "") MainThread.Post(() => App.Lifecycle.OpenLink(link));
    });

    if (options.ScreenshotFile is { } file) App.Clock.Unscaled.After(options.ScreenshotDelaySeconds, () =>
    {
        window.SavePicture(file);
        App.Lifecycle.Quit();
    });

    var server = backend?.WaitUntilReadyAsync();
    if (options.Game is { } game) Product.Play(game, Backend.ReadSettings(game.Name));
    else Product.StartWhenUp(server!);
    // The first frame of the game has priority over the icon.
    App.Clock.Unscaled.After(0.1, () => window.SetIcon(Pictures.Find("Brand/mark")));
    window.Run(app);
    instance.StopListening();
    // The server never started: rethrow its error.
    if (server is { IsFaulted: true }) server.GetAwaiter().GetResult();
}

static int Fail(string message)
{
    ParentConsole.Fail("Zentrix", message);
    return 1;
}
