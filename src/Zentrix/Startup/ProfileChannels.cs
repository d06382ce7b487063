using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Startup;

/// <summary>What features that aren't rebuilt yet still listen to.</summary>
public sealed class ProfileChannels : IDisposable
{
    public ProfileChannels(Shell shell) => showInternalErrorScreenEvent.Subscribe(async retry =>
    {
        if (await shell.AskRetryAsync()) retry();
    });

    public ReactiveEvent<Action> showInternalErrorScreenEvent { get; } = new();
    public ReactiveEvent<PromptRequestData> tryPromptUserForPushNotifications { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
