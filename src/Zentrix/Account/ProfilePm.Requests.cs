/*
 * Handles the events that the account screens raise for sign-up, passwords, name and avatar. Each
 * handler hands its work to Answer, which reports true as Success, and false or an exception as
 * Failure. The player's data changes only after the awaited server call has returned, so a failed
 * request leaves the old values in place. Sign-up and code confirmation are linked by the
 * remembered address.
 */
using System.Net.Mail;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

// Does what the account screens ask for.
public sealed partial class ProfilePm
{
    // The address that the next code from a mail confirms.
    string? _lastValidatedEmail;

    /// <summary>
    /// Initialize calls this only after its loading steps have succeeded, so no handler works on a
    /// profile that hasn't been loaded.
    /// </summary>
    void SubscribeToRequests()
    {
        AddUnsafe(_ctx.signUpEvent.Subscribe(OnSignUp));
        AddUnsafe(_ctx.sendEmailCodeEvent.Subscribe(OnSendEmailCode));
        AddUnsafe(_ctx.forgotPasswordEvent.Subscribe(OnSendResetPasswordEmail));
        AddUnsafe(_ctx.resetPasswordEvent.Subscribe(OnResetPassword));
        AddUnsafe(_ctx.changePasswordEvent.Subscribe(OnChangePassword));
        AddUnsafe(_ctx.changeNameEvent.Subscribe(OnChangeName));
        AddUnsafe(_ctx.changeAvatarEvent.Subscribe(OnChangeAvatar));
    }

    void OnSignUp(string email, Action<OperationState>? callback) => Answer(callback, async () =>
    {
        if (!MailAddress.TryCreate(email, out _)) return false;
        await Keep(_ctx.profileApiClient.SignUpAsync(email));
        // Set after the await: if the request throws, the address of the last accepted sign-up
        // remains.
        _lastValidatedEmail = email;
        return true;
    });

    void OnSendEmailCode(SendEmailCodeData data, Action<OperationState>? callback) => Answer(callback, async () =>
    {
        var identity = await Keep(_ctx.profileApiClient.SendEmailCodeAsync(data));
        _ctx.profileData.emailValidated.Value = true;
        // The mail may have been asked for before the program was started.
        if (_lastValidatedEmail is not null) _ctx.profileData.email.Value = _lastValidatedEmail;
        // Takes over the ID and token from the response. Analytics comes afterwards, so a rejected
        // code is never reported as a registration.
        _ctx.authData.Value = new(identity.id, identity.token);
        _ctx.analytics.AccountRegistration(identity.id);
        _ctx.analytics.SetRegistrationDate(App.Clock.UtcNow.UtcDateTime);
        return true;
    });

    void OnSendResetPasswordEmail(string email, Action<OperationState>? callback) => Answer(callback, async () =>
    {
        if (!MailAddress.TryCreate(email, out _)) return false;
        await Keep(_ctx.profileApiClient.SendResetPasswordEmailAsync(email));
        return true;
    });

    /// <summary>
    /// An empty password fails without a request. Nothing else about the data is checked here.
    /// </summary>
    void OnResetPassword(ResetPasswordData data, Action<OperationState>? callback) => Answer(callback, async () =>
    {
        if (string.IsNullOrEmpty(data.password)) return false;
        await Keep(_ctx.profileApiClient.ResetPasswordAsync(data));
        return true;
    });

    /// <summary>
    /// The callback gets InProgress at once, then Success or Failure from Answer.
    /// </summary>
    void OnChangePassword(ChangePasswordData data, Action<OperationState>? callback)
    {
        callback?.Invoke(OperationState.InProgress);
        Answer(callback, async () =>
        {
            // Read before the await, to be compared afterwards. If player A asks and player B is
            // signed in when the response arrives, the token is dropped, yet the change still
            // counts as a success.
            var userId = _ctx.authData.Value?.userId;
            // Not kept: the new token counts even if this object has gone meanwhile, unless the player has too.
            var response = await _ctx.profileApiClient.ChangePasswordAsync(data);
            if (userId is not null && _ctx.authData.Value?.userId == userId) _ctx.authData.Value = new(userId, response.token);
            return true;
        });
    }

    /// <summary>
    /// An unchanged name skips the server but still succeeds. That matters in the REGISTER step,
    /// where keeping the current name must complete the step too.
    /// </summary>
    void OnChangeName(string name, Action<OperationState>? callback)
    {
        callback?.Invoke(OperationState.InProgress);
        Answer(callback, async () =>
        {
            if (name != _ctx.profileData.name.Value) await Keep(_ctx.profileApiClient.ChangeNameAsync(name));
            _ctx.profileData.name.Value = name;
            if (_ctx.profileData.tutorialStep.Value == TutorialStep.REGISTER) _ctx.completeTutorialStep.Notify();
            return true;
        });
    }

    void OnChangeAvatar(string avatar, Action<OperationState>? callback)
    {
        callback?.Invoke(OperationState.InProgress);
        Answer(callback, () => TryChangeAvatarAsync(avatar));
    }

    /// <summary>
    /// Turns an empty avatar and a failed request into false instead of throwing. The displayed
    /// avatar changes only once the server has accepted it.
    /// </summary>
    async Task<bool> TryChangeAvatarAsync(string avatar)
    {
        if (string.IsNullOrEmpty(avatar)) return false;
        try
        {
            await Keep(_ctx.profileApiClient.ChangeAvatarAsync(avatar));
        }
        catch (Exception)
        {
            return false;
        }
        _ctx.profileData.avatarImage.Value = avatar;
        return true;
    }

    /// <summary>Tells the screen how its request went, unless the screen has gone with this object.</summary>
    async void Answer(Action<OperationState>? callback, Func<Task<bool>> request)
    {
        bool isDone;
        // Nobody can await an async void method, so an exception that escaped from the request
        // would reach no caller. It has to end here.
        try
        {
            isDone = await request();
        }
        catch (Exception)
        {
            // The client has logged it.
            isDone = false;
        }
        // Stands outside the try, so that an exception from the callback itself isn't reported as
        // a failed request.
        if (!IsDisposed) callback?.Invoke(isDone ? OperationState.Success : OperationState.Failure);
    }
}
