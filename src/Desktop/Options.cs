using System.Globalization;
using Velkor.Engine.Platform;
using Velkor.Zentrix.Games;

namespace Velkor.Desktop;

/// <summary>The command-line options and the environment variables that the program reads.</summary>
sealed record Options
{
    public static string Help => $"""
        Zentrix: short games, played in tournaments.

        zentrix [LINK] [--data DIR] [--server URL] [--game NAME] [--picture FILE [--after SECONDS]] [--console]

          LINK             a link to open, such as zentrix://open?screen=main
          --data DIR       stores all data in this folder (or set ZENTRIX_DATA)
          --server URL     plays on this server instead of the built-in one (or set ZENTRIX_SERVER)
          --game NAME      opens just this game, without a server or sign-in: {string.Join(", ", GameType.All)}
          --picture FILE   saves a screenshot as PNG, then quits
          --after SECONDS  seconds to wait before the screenshot (default: 2)
          --console        runs developer commands typed in the terminal, such as: command Language English
          --help           shows this text

        ZENTRIX_DEVICE=android plays as on an Android phone, ZENTRIX_EDITOR=1 as in the developers' editor.
        """;

    public string DataFolder { get => field ??= FindDataFolder(); private init; } = Variable("ZENTRIX_DATA");
    public string? Server { get; private init; } = Variable("ZENTRIX_SERVER");
    public DeviceKind Device { get; } = Variable("ZENTRIX_DEVICE") is { } kind ? ParseDevice(kind) : DeviceKind.IPhone;
    public bool IsDevelopmentEditor { get; } = Variable("ZENTRIX_EDITOR") == "1";
    public GameType? Game { get; private init; }
    public string? ScreenshotFile { get; private init; }
    public double ScreenshotDelaySeconds { get; private init; } = 2;
    public bool ReadsConsole { get; private init; }
    public string Link { get; private init; } = "";
    public bool ShowHelp { get; private init; }

    /// <summary>Throws an <see cref="ArgumentException"/> that tells the player what is wrong.</summary>
    public static Options Read(string[] arguments)
    {
        var options = new Options();
        var rest = new Queue<string>(arguments);
        while (rest.TryDequeue(out var argument))
        {
            options = argument switch
            {
                "--data" => options with { DataFolder = Value() },
                "--server" => options with { Server = Value() },
                "--game" => options with { Game = FindGame(Value()) },
                "--picture" => options with { ScreenshotFile = Value() },
                "--after" => options with { ScreenshotDelaySeconds = ParseSeconds(Value()) },
                "--console" => options with { ReadsConsole = true },
                "--help" => options with { ShowHelp = true },
                _ when argument.Contains("://") => options with { Link = argument },
                _ => throw new ArgumentException($"{argument} is not an option. See --help."),
            };

            string Value() =>
                rest.TryDequeue(out var value) ? value : throw new ArgumentException($"{argument} needs a value; --help says which.");
        }

        return options;
    }

    /// <summary>The default data folder, which doesn't depend on the working directory.</summary>
    static string FindDataFolder()
    {
        const string Name = "zentrix";
        try
        {
            var parent = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
            var data = Path.Combine(parent, Name);
            // Migration: earlier versions kept their data in the working directory if the system's folder for application data was missing.
            if (!Directory.Exists(data) && File.Exists(Path.Combine(Name, "running"))) Directory.Move(Name, data);
            return data;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The home folder is missing or read-only, or it is on another disk, to which Directory.Move can't move a folder.
            return Name;
        }
    }

    static DeviceKind ParseDevice(string text) =>
        Enum.TryParse<DeviceKind>(text, ignoreCase: true, out var kind)
            ? kind
            : throw new ArgumentException($"ZENTRIX_DEVICE is {string.Join(" or ", Enum.GetNames<DeviceKind>())}, not {text}.");

    static GameType FindGame(string name) =>
        GameType.All.FirstOrDefault(game => game.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
        ?? throw new ArgumentException($"There is no game {name}; --help lists them.");

    static double ParseSeconds(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out var seconds) && seconds >= 0
            ? seconds
            : throw new ArgumentException($"--after takes a number of seconds, not {text}.");

    static string? Variable(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;
}
