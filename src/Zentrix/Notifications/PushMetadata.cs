namespace Velkor.Zentrix.Notifications;

/// <summary>Goes along with a notification, to be found again when it is pressed.</summary>
public class PushMetadata
{
    public string? type { get; set; }
}
