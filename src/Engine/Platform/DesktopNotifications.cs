using Tmds.DBus.Protocol;
using Velkor.Engine.Art;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Platform;

/// <summary>
/// Shows notifications through the D-Bus service of Linux desktops. Connects to it when the first one is shown. Calls and events run in the
/// background, one after another.
/// </summary>
sealed class DesktopNotifications(string programName) : IDisposable
{
    const string Service = "org.freedesktop.Notifications";
    const string ObjectPath = "/org/freedesktop/Notifications";
    const int IconSize = 96;

    static readonly string[] DefaultAction = ["default", ""];

    // The visible notifications, by the id that the desktop assigned.
    readonly Dictionary<uint, Notification> _shown = [];
    Task _queue = Task.CompletedTask;
    Task? _connecting;
    DBusConnection? _connection;

    public event Action<Notification>? Pressed;

    /// <summary>Raised when the desktop can't show the notification.</summary>
    public event Action<Notification>? Failed;

    public void Show(Notification notification)
    {
        // The hints are created here, because pictures may be used only on the main thread.
        var hints = new Dictionary<string, VariantValue>();
        if (notification.Icon is { } icon) hints["image-data"] = ToImageData(icon);
        Enqueue(() => ShowAsync(notification, hints));
    }

    public void Remove(int id) => Enqueue(() => RemoveAsync(notification => notification.Id == id));

    public void Clear() => Enqueue(() => RemoveAsync(_ => true));

    public void Dispose()
    {
        Clear();
        _queue.Wait(TimeSpan.FromSeconds(1));
        _connection?.Dispose();
    }

    void Enqueue(Func<Task> step) => _queue = _queue.ContinueWith(_ => step(), TaskScheduler.Default).Unwrap();

    async Task ConnectAsync()
    {
        if (DBusAddress.Session is not { } address) return;
        try
        {
            var connection = new DBusConnection(address);
            await connection.ConnectAsync();
            await connection.WatchSignalAsync(Service, ObjectPath, Service, "ActionInvoked", ReadId, OnActionInvoked, ObserverFlags.None);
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
            else _shown[await _connection.CallMethodAsync(WriteNotify(notification, hints), ReadId)] = notification;
        }
        catch (DBusExceptionBase error)
        {
            Log.Info($"The desktop doesn't show a notification: {error.Message}");
            Failed?.Invoke(notification);
        }
    }

    void OnActionInvoked(Notification<uint> signal)
    {
        if (signal.HasValue) Enqueue(() => PressAsync(signal.Value));
    }

    Task PressAsync(uint desktopId)
    {
        if (_shown.Remove(desktopId, out var notification)) Pressed?.Invoke(notification);
        return Task.CompletedTask;
    }

    async Task RemoveAsync(Predicate<Notification> matches)
    {
        foreach (var (desktopId, notification) in _shown.ToArray())
        {
            if (!matches(notification)) continue;
            _shown.Remove(desktopId);
            try
            {
                await _connection!.CallMethodAsync(WriteClose(desktopId));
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
        writer.WriteMethodCallHeader(Service, ObjectPath, Service, "Notify", "susssasa{sv}i");
        writer.WriteString(programName);
        // Replaces no earlier notification, and has no icon file.
        writer.WriteUInt32(0);
        writer.WriteString("");
        writer.WriteString(notification.Title);
        // Desktops interpret markup in the text, so it is escaped.
        writer.WriteString(notification.Text.Replace("&", "&amp;").Replace("<", "&lt;"));
        writer.WriteArray(DefaultAction);
        writer.WriteDictionary(hints);
        // The desktop decides when the notification disappears.
        writer.WriteInt32(-1);
        return writer.CreateMessage();
    }

    MessageBuffer WriteClose(uint desktopId)
    {
        using var writer = _connection!.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, ObjectPath, Service, "CloseNotification", "u");
        writer.WriteUInt32(desktopId);
        return writer.CreateMessage();
    }

    static uint ReadId(Message message, object? state) => message.GetBodyReader().ReadUInt32();

    static VariantValue ToImageData(Picture icon)
    {
        using var pixels = icon.CopyPixels(IconSize);
        return VariantValue.Struct(IconSize, IconSize, pixels.RowBytes, true, 8, 4, VariantValue.Array(pixels.Bytes));
    }
}
