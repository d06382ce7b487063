using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Platform;

/// <summary>Keeps a data folder to one running program. A later start on it hands over its link instead.</summary>
public sealed class SingleStart : IDisposable
{
    const int LongestAnswer = 3000;

    readonly FileStream _lock;
    readonly string _pipe;
    readonly CancellationTokenSource _end = new();
    Task _listening = Task.CompletedTask;

    SingleStart(FileStream file, string pipe) => (_lock, _pipe) = (file, pipe);

    /// <summary>Takes the folder, or returns null while another program has it.</summary>
    public static SingleStart? Take(string data)
    {
        Directory.CreateDirectory(data);
        try
        {
            // The system lets go of the lock however the program ends.
            var file = new FileStream(Path.Combine(data, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return new SingleStart(file, PipeOf(data));
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Hands a link, or an empty text, to the program that has the folder.</summary>
    public static void HandOver(string data, string link)
    {
        using var pipe = new NamedPipeClientStream(".", PipeOf(data), PipeDirection.Out, PipeOptions.CurrentUserOnly);
        pipe.Connect(LongestAnswer);
        pipe.Write(Encoding.UTF8.GetBytes(link));
    }

    /// <summary>Calls the action, on any thread, for each link handed over.</summary>
    public void Listen(Action<string> receive) => _listening = Task.Run(() => Receive(receive));

    public void Dispose()
    {
        _end.Cancel();
        _listening.Wait();
        _lock.Dispose();
    }

    async Task Receive(Action<string> receive)
    {
        try
        {
            while (true)
            {
                using var pipe = new NamedPipeServerStream(
                    _pipe, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(_end.Token);
                using var reader = new StreamReader(pipe);
                receive(await reader.ReadToEndAsync(_end.Token));
            }
        }
        catch (OperationCanceledException)
        {
        }
        catch (IOException error)
        {
            Log.Warning($"Links of later starts won't arrive: {error.Message}");
        }
    }

    static string PipeOf(string data) =>
        "velkor-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(data))))[..16];
}
