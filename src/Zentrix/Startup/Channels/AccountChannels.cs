using Velkor.Zentrix.Account;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Startup.Channels;

/// <summary>What the account screens ask for; the callback tells them how far it is.</summary>
public sealed class AccountChannels : IDisposable
{
    public ReactiveEvent<string, Action<OperationState>?> changeNameEvent { get; } = new();
    public ReactiveEvent<string, Action<OperationState>?> changeAvatarEvent { get; } = new();
    public ReactiveEvent<string, Action<OperationState>?> signUpEvent { get; } = new();
    public ReactiveEvent<SendEmailCodeData, Action<OperationState>?> sendEmailCodeEvent { get; } = new();
    public ReactiveEvent<string, Action<OperationState>?> forgotPasswordEvent { get; } = new();
    public ReactiveEvent<ResetPasswordData, Action<OperationState>?> resetPasswordEvent { get; } = new();
    public ReactiveEvent<ChangePasswordData, Action<OperationState>?> changePasswordEvent { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
