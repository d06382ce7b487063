namespace Velkor.Zentrix.Notifications;

/// <summary>Goes along with a notification of the welcome chain, to be found again when it is pressed.</summary>
public sealed record WelcomePushMetadata(string? type, int chainIndex, string? translationKey);
