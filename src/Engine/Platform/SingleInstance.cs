using System.Net.Sockets;
using System.Text;
using Velkor.Engine.Storage;

namespace Velkor.Engine.Platform;

/// <summary>Allows one running instance per data folder. A second start sends its link to the first one.</summary>
public sealed class SingleInstance : IDisposable
{
    // The window closes before everything is saved, so a game that is started again at once waits this long for the folder.
    const int ExitTimeoutMilliseconds = 3000;
    const int RetryMilliseconds = 50;

    readonly FileStream _lock;
    readonly Socket? _socket;

    SingleInstance(FileStream file, string data)
    {
        _lock = file;
        if (!Socket.OSSupportsUnixDomainSockets) return;
        _socket = NewSocket();
        try
        {
            var address = AddressOf(data);
            File.Delete(address.ToString());
            _socket.Bind(address);
            _socket.Listen();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException)
        {
            // Another user's file blocks the path, or the folder is missing. Later starts then can't send their links.
            StopListening();
        }
    }

    /// <summary>
    /// Locks the folder. If another instance has locked it, sends the link (or an empty text) to that instance and returns null.
    /// </summary>
    public static SingleInstance? Acquire(string data, string link)
    {
        FileStorage.CheckWritable(data);
        for (var remaining = ExitTimeoutMilliseconds; ; remaining -= RetryMilliseconds)
        {
            if (TryAcquire(data) is { } instance) return instance;
            if (TrySendLink(data, link)) return null;
            if (remaining <= 0) throw new IOException("The game is open already, or still closing. Look for its window, or start it again in a moment.");
            Thread.Sleep(RetryMilliseconds);
        }
    }

    /// <summary>Calls the action on any thread, for each link that a later start sends.</summary>
    public async void Listen(Action<string> receive)
    {
        if (_socket is null) return;
        try
        {
            while (true)
            {
                using var client = await _socket.AcceptAsync().ConfigureAwait(false);
                using var reader = new StreamReader(new NetworkStream(client));
                receive(await reader.ReadToEndAsync().ConfigureAwait(false));
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // StopListening has closed the socket.
        }
    }

    /// <summary>
    /// Stops receiving links while the program ends. The folder stays locked until everything is saved; a new start waits for that.
    /// </summary>
    public void StopListening() => _socket?.Dispose();

    public void Dispose()
    {
        StopListening();
        _lock.Dispose();
    }

    static SingleInstance? TryAcquire(string data)
    {
        try
        {
            // The operating system releases the lock even after a crash.
            var file = new FileStream(Path.Combine(data, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return new SingleInstance(file, data);
        }
        catch (IOException)
        {
            return null;
        }
    }

    static bool TrySendLink(string data, string link)
    {
        // Windows has had these sockets since 2018.
        if (!Socket.OSSupportsUnixDomainSockets) return false;
        try
        {
            using var socket = NewSocket();
            socket.Connect(AddressOf(data));
            socket.Send(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    static Socket NewSocket() => new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);

    // Not inside the data folder: the path of a socket must be short.
    static UnixDomainSocketEndPoint AddressOf(string data) =>
        new(Path.Combine(RuntimeFolder(), $"velkor-{Hash(Path.TrimEndingDirectorySeparator(Path.GetFullPath(data))):x16}"));

    // A stable hash (FNV-1a); loading a cryptography library would take much longer.
    static ulong Hash(string text)
    {
        var hash = 14695981039346656037;
        foreach (var character in text) hash = (hash ^ character) * 1099511628211;
        return hash;
    }

    // In the shared temporary folder another user could block the path.
    static string RuntimeFolder()
    {
        try
        {
            if (Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { } folder && Directory.Exists(folder))
            {
                FileStorage.CheckWritable(folder);
                return folder;
            }
        }
        catch (IOException)
        {
            // After "su" the variable still names the other user's folder.
        }
        return Path.GetTempPath();
    }
}
