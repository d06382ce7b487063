/*
 * Walks up from the test binaries to the folder with Zentrix.slnx, reads the local server's
 * blocks.json once, and parses that text on each call of Read.
 */
using Velkor.Zentrix.Games.Blocks.RemoteConfig;

namespace Zentrix.Tests.Games.Blocks;

/// <summary>The settings as the local server sends them.</summary>
static class ServerSettings
{
    public static readonly string Json = File.ReadAllText(FindFile());

    public static BlocksSettings Read() => BlocksSettings.Parse(Json);

    static string FindFile()
    {
        // Above the drive's root the folder becomes null, and Path.Combine then throws instead of
        // searching forever.
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Zentrix.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return Path.Combine(folder, "src", "LocalServer", "Competitions", "blocks.json");
    }
}
