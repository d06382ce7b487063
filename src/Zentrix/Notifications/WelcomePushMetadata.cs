namespace Velkor.Zentrix.Notifications;

public sealed class WelcomePushMetadata : PushMetadata
{
    public int chainIndex { get; set; }
    public string? translationKey { get; set; }
}
