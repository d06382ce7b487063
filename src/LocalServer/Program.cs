using System.Runtime.InteropServices;
using LocalServer;

// New files are accessible to their owner only, even in a shared data folder.
if (!OperatingSystem.IsWindows())
    umask(0b000_111_111);

try
{
    var arguments = Arguments.Read(args);
    if (arguments.ShowHelp)
        Console.WriteLine(Arguments.Help);
    else
        await RunAsync(arguments);
    return 0;
}
catch (Exception error) when (error is ArgumentException or IOException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static async Task RunAsync(Arguments arguments)
{
    await using var server = await GameServer.StartAsync(new()
    {
        Address = arguments.Address,
        DataFolder = arguments.DataFolder,
        LevelsUnlockTournaments = true,
        GuestsBeginWithOnboarding = true,
        IsForDevelopers = Environment.GetEnvironmentVariable("ZENTRIX_EDITOR") == "1",
        Log = Print,
    });
    Print($"Zentrix server on {server.Address}, Ctrl+C ends it");
    Print("Emails are not sent. Their codes are printed here.");

    var ended = new TaskCompletionSource();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    await ended.Task;

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        ended.TrySetResult();
    }
}

static void Print(string line)
{
    try
    {
        Console.WriteLine(line);
    }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException)
    {
        // Ignored: the terminal is closed, or the output is written to a full disk.
    }
}

[DllImport("libc")]
static extern int umask(int mask);
