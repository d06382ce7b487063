using System.Runtime.InteropServices;
using LocalServer;

// dotnet run --project src/LocalServer -- --urls http://127.0.0.1:5080 --data DIR
var arguments = new ConfigurationBuilder().AddCommandLine(args).Build();
// Whatever folder the data go to, nobody else may read them.
if (!OperatingSystem.IsWindows())
    umask(0b000_111_111);

GameServer started;
try
{
    started = await GameServer.StartAsync(new()
    {
        Address = new(arguments["urls"] ?? "http://127.0.0.1:5080"),
        DataFolder = arguments["data"] ?? "data",
        LevelsOpenTournaments = true,
        GuestsBeginWithOnboarding = true,
        Log = Console.WriteLine,
    });
}
catch (IOException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

await using var server = started;
Console.WriteLine($"Zentrix server on {server.Address}, Ctrl+C ends it");

var ended = new TaskCompletionSource();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
await ended.Task;
return 0;

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    ended.TrySetResult();
}

[DllImport("libc")]
static extern int umask(int withheld);
