using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Account.Screens;

/// <summary>Uses the account screens like a player, while responses get lost and the program restarts.</summary>
public sealed class AccountFlowTests : IDisposable
{
    const string Address = "ana@example.com";
    const string Password = "Secret1!";
    const string NoConnection = "No connection. Please try again.";

    static readonly Fault[] Lost = [Fault.LoseResponse, Fault.LoseResponse, Fault.LoseResponse];

    readonly OnlineGame _online = new();

    public AccountFlowTests() => Start();

    Headless Game => _online.Game;

    [Fact]
    public void A_guest_can_create_an_account_and_change_its_password_despite_lost_responses()
    {
        Press("Save my progress");
        Write("ana@");
        Await("Enter the whole address, like ana@mail.com");
        Write("example.com");
        _online.Faults.Next("profile/bind-email", Lost);
        Press(Key.Enter);
        Await(NoConnection);
        // The response arrives after the screen has closed.
        Press(Key.Enter);
        Press(Key.Escape);
        var sentKey = $"{App.Storage.Secrets.Read("USER_ID_KEY")}_EMAIL_ENTERED";
        _online.WaitUntil(() => App.Storage.Preferences.Get(sentKey, "") == "true");
        MailCard.Show(Address, $"{_online.MailedCode}");

        _online.Restart();
        Start();
        Press("Save my progress");
        Assert.True(Game.Sees($"Your code: {_online.MailedCode}"));
        WriteCodeAndPassword($"{_online.MailedCode + 1}", Password);
        Await("This code is wrong or has expired");
        _online.Faults.Next("profile/confirm-email-bind", Lost);
        WriteCodeAndPassword($"{_online.MailedCode}", Password);
        Await(NoConnection);
        Press(Key.Enter);
        AwaitEndOf("Check your email");
        Assert.True(Game.Sees("Your progress is saved"));

        Press("Account");
        Assert.True(Game.Sees(Address));
        Press("Change password");
        WriteInFields("wrong", "Better2!", "Better2!");
        Await("This isn't your current password");
        _online.Faults.Next("profile/change-password", Lost);
        WriteInFields(Password, "Better2!", "Better3!");
        Await("Passwords don't match");
        Game.Tap(App.Scenes.Root.FindAll<FormField>().ElementAt(1).Input);
        Press(Key.Control, Key.A);
        Write("Better3!");
        Assert.False(Game.Sees("Passwords don't match"));
        Press(Key.Enter);
        Await(NoConnection);
        Press(Key.Enter);
        AwaitEndOf("You'll have to sign in again on your other devices.");
        Assert.True(Game.Sees("Password changed"));

        _online.Restart();
        Start();
        Assert.True(Game.Sees("Account"));
    }

    [Fact]
    public void After_five_wrong_codes_the_player_must_enter_the_email_address_again()
    {
        Press("Save my progress");
        WriteInFields(Address);
        Await("Check your email");
        for (var code = 1; code <= 5; code++)
        {
            WriteCodeAndPassword($"{code}", Password);
            Await(code < 5 ? "This code is wrong or has expired" : "Too many tries with this address. Please wait an hour, then try again.");
        }
        Press("No email? Check the address");
        Write(".br");
        Assert.Equal($"{Address}.br", App.Scenes.Root.Find<FormField>()!.Text);

        _online.Restart();
        Start();
        Press("Save my progress");
        Assert.True(Game.Sees("Send me a code"));
        Assert.False(Game.Sees("Check your email"));
    }

    [Fact]
    public void Players_can_change_their_name_avatar_sound_and_language()
    {
        var other = _online.SignUp().Value;
        _online.Await(new ServerConnection(_online.Url, () => other).RequestAsync("profile/change-name", new { name = "Ana" }));
        Game.Tap(App.Scenes.Root.Find<ProfileSettingsScreen>()!.Node.Find<AvatarView>()!);
        Game.Run(1);
        WriteInFields("An a-");
        Await("Only letters, digits and _, without spaces");
        _online.Faults.Next("profile/change-avatar", Fault.Respond("""{"success": false, "error": {"code": "avatar_unknown"}}"""));
        Game.Tap(App.Scenes.Root.FindAll<SelectAvatarButton>().ElementAt(5));
        Game.Tap(App.Scenes.Root.Find<FormField>()!);
        WriteInFields("Ana");
        Await("This name is taken");
        Assert.True(Game.Sees("You haven't unlocked this picture yet"));
        WriteInFields("Ana_2");
        AwaitEndOf("Your profile");
        Assert.True(Game.Sees("Ana_2"));

        var sound = App.Scenes.Root.FindAll<Toggle>().Last();
        Press("Sound");
        Assert.False(sound.IsOn);
        Game.Tap(sound);
        Assert.True(sound.IsOn);

        Press("Language");
        Press("Русский");
        Press(Key.Escape);
        Game.Run(1);
        Press("Помощь");
        Assert.Equal($"{_online.Url}help?lang=ru", Game.Device.OpenedUrls.Single());
    }

    [Fact]
    public void Guests_with_money_are_warned_before_signing_in_and_can_reset_the_password()
    {
        Bind();
        var player = PlayerId;
        Press("Account");
        _online.Faults.Always("profile/info", Fault.Respond("""
            {"success": true, "result": {"is_payer": true, "status": {}, "items": {}, "custom_properties": {
                "WELCOME_SCREEN_SAVE": "1", "THIRD_GAME_SCREEN_TUTORIAL_SAVE": "true"}}}
            """));
        Game.Tap("Sign out");
        AwaitMenu();
        Assert.NotEqual(player, PlayerId);

        Press("Save my progress");
        Press("Have an account? Sign in");
        WriteInFields(Address, "wrong");
        Await("Leave your cash behind?");
        Press("Sign in anyway");
        Await("Wrong email or password.");
        _online.Faults.Next("profile/login-by-email", Fault.Respond("""{"success": false, "error": {"code": "too_many_tries"}}"""));
        Press(Key.Enter);
        Await("Too many wrong passwords. Please wait a minute.");
        _online.Faults.Clear();
        Press("Forgot your password?");
        _online.Faults.Next("profile/confirm-password-reset", [Fault.Respond("""{"success": false, "error": {"code": "too_many_codes"}}"""), .. Lost]);
        Press(Key.Enter);
        Await("Too many tries with this address. Please wait an hour, then try again.");
        Press(Key.Enter);
        Await(NoConnection);
        Press(Key.Enter);
        Await("Check your email");

        _online.Restart();
        Start();
        Press("Save my progress");
        Press("Have an account? Sign in");
        WriteInFields(Address, "wrong");
        Await("Wrong email or password.");
        var response = SendSlowly("profile/login-by-email", "Wrong");
        Assert.False(Game.Sees("Wrong email or password."));
        response.SetResult();
        Await("Wrong email or password.");
        Write("other");
        Assert.Equal("other", App.Scenes.Root.FindAll<FormField>().Last().Text);
        Press("Forgot your password?");
        _online.Faults.Next("profile/reset-password", Lost);
        WriteCodeAndPassword($"{_online.MailedCode}", "Better2!");
        Await(NoConnection);
        Press(Key.Enter);
        AwaitEndOf("Check your email");
        Assert.True(Game.Sees("Password changed"));
        Write("Better2!");
        Press(Key.Enter);
        AwaitEndOf("Forgot your password?");
        AwaitMenu();
        Assert.Equal(player, PlayerId);
    }

    [Fact]
    public void An_account_is_deleted_once_the_server_agrees()
    {
        Bind();
        Press("Account");
        Press("Delete account");
        WriteInFields("delete");
        Await("Type DELETE in capital letters");
        _online.Faults.Next("profile/remove", [Fault.Respond("""{"success": false, "error": {"code": "busy"}}"""), .. Lost]);
        WriteInFields("DELETE");
        Await("Your account can't be deleted right now. Please contact us.");
        Press(Key.Enter);
        // Another request may find out first that the account was deleted.
        _online.WaitUntil(() => Game.Sees(NoConnection) || Game.Sees("Account deleted"));
        if (Game.Sees(NoConnection)) Press(Key.Enter);
        Await("Account deleted");
        Press("Continue");
        AwaitMenu();
        Assert.True(Game.Sees("Save my progress"));
    }

    [Fact]
    public void Leaving_the_sign_in_screen_cancels_the_account_switch()
    {
        LeaveAccount();
        var guest = App.Storage.Secrets.Read("USER_ID_KEY");
        var response = SendSlowly("profile/login-by-email", Address, Password);
        for (var screens = 3; screens > 0; screens--) Press(Key.Escape);
        Game.Run(1);
        Game.Tap("Blocks");
        _online.WaitUntil(() => App.Scenes.Root.Find<GameHost>() is not null && App.Scenes.Root.Find<LoadingScreen>() is { IsVisible: false });

        response.SetResult();
        _online.Advance(minutes: 1);
        Assert.NotNull(App.Scenes.Root.Find<GameHost>());
        _online.ClickThrough(() => Game.Sees("Play again"));
        Assert.Equal(guest, App.Storage.Secrets.Read("USER_ID_KEY"));
    }

    [Fact]
    public void Deleting_the_guest_during_sign_in_isnt_mistaken_for_a_lost_account()
    {
        LeaveAccount();
        var response = SendSlowly("profile/remove", Address, Password);
        _online.Advance(minutes: 1);
        response.SetResult();
        AwaitMenu();
        Assert.True(Game.Sees("Account"));
        Assert.False(Game.Sees("Please sign in again"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_late_response_to_an_account_deletion_isnt_mistaken_for_a_lost_account(bool isRestarted)
    {
        Bind();
        Press("Account");
        Press("Delete account");
        var response = SendSlowly("profile/remove", "DELETE");
        if (isRestarted)
        {
            _online.Restart();
            Product.Start(new(_online.Url));
        }
        Await("Account deleted");
        Press("Continue");
        response.SetResult();
        AwaitMenu();
        Assert.True(Game.Sees("Save my progress"));
        Assert.False(Game.Sees("Please sign in again"));
    }

    static string PlayerId => App.Scenes.Root.FindAll<Label>().First(label => label.Characters.StartsWith("Player ID")).Characters;

    public void Dispose()
    {
        Translations.Language = "English";
        _online.Dispose();
    }

    void Bind()
    {
        Press("Save my progress");
        WriteInFields(Address);
        Await("Check your email");
        MailCard.Show(Address, $"{_online.MailedCode}");
        Game.Run(1);
        Press($"Your code: {_online.MailedCode}");
        Press(Key.Control, Key.V);
        Press(Key.Tab);
        WriteInFields(Password, Password);
        AwaitEndOf("Check your email");
    }

    /// <summary>Signs out, so that a new guest account replaces the player's, and opens the sign-in screen.</summary>
    void LeaveAccount()
    {
        Bind();
        Press("Account");
        Game.Tap("Sign out");
        AwaitMenu();
        Press("Save my progress");
        Press("Have an account? Sign in");
    }

    /// <summary>Starts the program, and opens the settings.</summary>
    void Start()
    {
        Product.Start(new(_online.Url));
        AwaitMenu();
    }

    void AwaitMenu()
    {
        _online.WaitUntil(() => Game.Sees("My games") && App.Scenes.Root.Find<LoadingScreen>() is { IsVisible: false });
        Game.Run(1);
        // New players are asked about notifications.
        if (Game.Sees("Don't allow")) Press("Don't allow");
        Game.Tap(App.Scenes.Root.Find<AppBar>()!.Node.Find<AvatarView>()!);
        Game.Run(1);
    }

    void Await(string text)
    {
        _online.WaitUntil(() => Game.Sees(text));
        Game.Run(1);
    }

    void AwaitEndOf(string text)
    {
        _online.WaitUntil(() => !Game.Sees(text));
        Game.Run(1);
    }

    void Press(string text)
    {
        Game.Tap(text);
        Game.Run(1);
    }

    void Press(params Key[] keys)
    {
        foreach (var key in keys) App.Keyboard.Press(key);
        foreach (var key in keys) App.Keyboard.Release(key);
        Game.Frame();
    }

    void Write(string text)
    {
        App.Keyboard.Type(text);
        Game.Frame();
    }

    /// <summary>Fills the fields from the focused one to the last; Enter submits them.</summary>
    void WriteInFields(params string[] texts)
    {
        for (var i = 0; i < texts.Length; i++)
        {
            if (i > 0) Press(Key.Tab);
            Press(Key.Control, Key.A);
            Write(texts[i]);
        }
        Press(Key.Enter);
    }

    /// <summary>Submits the form, and returns once the server has processed it. Complete the returned task to let it respond.</summary>
    TaskCompletionSource SendSlowly(string path, params string[] texts)
    {
        var (response, isProcessed) = (new TaskCompletionSource(), false);
        _online.Faults.Next(path, Fault.HoldResponse(() =>
        {
            isProcessed = true;
            return response.Task;
        }));
        WriteInFields(texts);
        _online.WaitUntil(() => isProcessed);
        return response;
    }

    void WriteCodeAndPassword(string code, string password)
    {
        Game.Device.Clipboard = $" {code}\n";
        Press(Key.Control, Key.A);
        Press(Key.Control, Key.V);
        Press(Key.Tab);
        WriteInFields(password, password);
    }
}
