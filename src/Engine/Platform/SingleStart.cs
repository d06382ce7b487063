using System.Net.Sockets;
using System.Text;
using Velkor.Engine.Storage;

namespace Velkor.Engine.Platform;

/// <summary>Keeps a data folder to one running program. A later start on it hands over its link instead.</summary>
public sealed class SingleStart : IDisposable
{
    readonly FileStream _lock;
    readonly Socket? _socket;

    SingleStart(FileStream file, string data)
    {
        _lock = file;
        if (!Socket.OSSupportsUnixDomainSockets) return;
        var address = AddressOf(data);
        File.Delete(address.ToString());
        _socket = NewSocket();
        _socket.Bind(address);
        _socket.Listen();
    }

    /// <summary>Takes the folder, or returns null while another program has it.</summary>
    public static SingleStart? Take(string data)
    {
        FileStorage.CheckWritable(data);
        try
        {
            // The system lets go of the lock however the program ends.
            var file = new FileStream(Path.Combine(data, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return new SingleStart(file, data);
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Hands a link, or an empty text, to the program that has the folder; an <see cref="IOException"/> says that there is no way to it.</summary>
    public static void HandOver(string data, string link)
    {
        // Windows has these sockets since 2018.
        if (!Socket.OSSupportsUnixDomainSockets) throw new IOException("The game is open already.");
        using var socket = NewSocket();
        socket.Connect(AddressOf(data));
        socket.Send(Encoding.UTF8.GetBytes(link));
    }

    /// <summary>Calls the action, on any thread, for each link handed over.</summary>
    public async void Listen(Action<string> receive)
    {
        if (_socket is null) return;
        try
        {
            while (true)
            {
                using var visitor = await _socket.AcceptAsync().ConfigureAwait(false);
                using var reader = new StreamReader(new NetworkStream(visitor));
                receive(await reader.ReadToEndAsync().ConfigureAwait(false));
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // Disposed: the program ends.
        }
    }

    public void Dispose()
    {
        _socket?.Dispose();
        _lock.Dispose();
    }

    static Socket NewSocket() => new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);

    // Not in the folder itself: the path of a socket must be short.
    static UnixDomainSocketEndPoint AddressOf(string data) =>
        new(Path.Combine(RuntimeFolder(), $"velkor-{NumberOf(Path.GetFullPath(data)):x16}"));

    // The same in every run, and much quicker than loading a library for secrets.
    static ulong NumberOf(string text)
    {
        var number = 14695981039346656037;
        foreach (var letter in text) number = (number ^ letter) * 1099511628211;
        return number;
    }

    // In the common one another user could put a file in the way.
    static string RuntimeFolder()
    {
        try
        {
            if (Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { } own && Directory.Exists(own))
            {
                FileStorage.CheckWritable(own);
                return own;
            }
        }
        catch (IOException)
        {
            // After "su" it is still the other user's.
        }
        return Path.GetTempPath();
    }
}
