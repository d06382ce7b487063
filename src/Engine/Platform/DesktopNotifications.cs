using Tmds.DBus.Protocol;
using Velkor.Engine.Art;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Platform;

/// <summary>
/// Shows notifications through the D-Bus service of Linux desktops, and connects to it with the first one. Calls and events run in the
/// background, one after another.
/// </summary>
sealed class DesktopNotifications(string programName) : IDisposable
{
    const string Service = "org.freedesktop.Notifications";
    const string Address = "/org/freedesktop/Notifications";
    const int IconSize = 96;

    static readonly string[] PressOnly = ["default", ""];

    // By the id that the desktop assigned.
    readonly Dictionary<uint, Notification> _shown = [];
    Task _work = Task.CompletedTask;
    Task? _connecting;
    DBusConnection? _connection;

    public event Action<Notification>? Pressed;

    /// <summary>Raised when the desktop can't show the notification.</summary>
    public event Action<Notification>? Failed;

    public void Show(Notification notification)
    {
        // The hints are written here, since pictures belong to the main thread.
        var hints = new Dictionary<string, VariantValue>();
        if (notification.Icon is { } icon) hints["image-data"] = Pack(icon);
        Do(() => ShowAsync(notification, hints));
    }

    public void Remove(int id) => Do(() => RemoveAsync(notification => notification.Id == id));

    public void Clear() => Do(() => RemoveAsync(_ => true));

    public void Dispose()
    {
        Clear();
        _work.Wait(TimeSpan.FromSeconds(1));
        _connection?.Dispose();
    }

    void Do(Func<Task> step) => _work = _work.ContinueWith(_ => step(), TaskScheduler.Default).Unwrap();

    async Task ConnectAsync()
    {
        if (DBusAddress.Session is not { } address) return;
        try
        {
            var connection = new DBusConnection(address);
            await connection.ConnectAsync();
            await connection.WatchSignalAsync(Service, Address, Service, "ActionInvoked", ReadNumber, OnActionInvoked, ObserverFlags.None);
            _connection = connection;
        }
        catch (DBusExceptionBase error)
        {
            Log.Info($"Notifications are shown in the window: {error.Message}");
        }
    }

    async Task ShowAsync(Notification notification, Dictionary<string, VariantValue> hints)
    {
        await (_connecting ??= ConnectAsync());
        try
        {
            if (_connection is null) Failed?.Invoke(notification);
            else _shown[await _connection.CallMethodAsync(WriteNotify(notification, hints), ReadNumber)] = notification;
        }
        catch (DBusExceptionBase error)
        {
            Log.Info($"The desktop doesn't show a notification: {error.Message}");
            Failed?.Invoke(notification);
        }
    }

    void OnActionInvoked(Notification<uint> signal)
    {
        if (signal.HasValue) Do(() => PressAsync(signal.Value));
    }

    Task PressAsync(uint number)
    {
        if (_shown.Remove(number, out var notification)) Pressed?.Invoke(notification);
        return Task.CompletedTask;
    }

    async Task RemoveAsync(Predicate<Notification> matches)
    {
        foreach (var (number, notification) in _shown.ToArray())
        {
            if (!matches(notification)) continue;
            _shown.Remove(number);
            try
            {
                await _connection!.CallMethodAsync(WriteClose(number));
            }
            catch (DBusExceptionBase)
            {
                // The player has already closed it.
            }
        }
    }

    MessageBuffer WriteNotify(Notification notification, Dictionary<string, VariantValue> hints)
    {
        using var writer = _connection!.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Address, Service, "Notify", "susssasa{sv}i");
        writer.WriteString(programName);
        writer.WriteUInt32(0);
        writer.WriteString("");
        writer.WriteString(notification.Title);
        // Desktops interpret markup in the text, so it is escaped.
        writer.WriteString(notification.Text.Replace("&", "&amp;").Replace("<", "&lt;"));
        writer.WriteArray(PressOnly);
        writer.WriteDictionary(hints);
        writer.WriteInt32(-1);
        return writer.CreateMessage();
    }

    MessageBuffer WriteClose(uint number)
    {
        using var writer = _connection!.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Address, Service, "CloseNotification", "u");
        writer.WriteUInt32(number);
        return writer.CreateMessage();
    }

    static uint ReadNumber(Message message, object? state) => message.GetBodyReader().ReadUInt32();

    static VariantValue Pack(Picture icon)
    {
        using var pixels = icon.CopyPixels(IconSize);
        return VariantValue.Struct(IconSize, IconSize, pixels.RowBytes, true, 8, 4, VariantValue.Array(pixels.Bytes));
    }
}
