namespace Velkor.Zentrix.Account.Screens;

/// <summary>
/// Shows an email from the local server within the game, because the server can't send it. Pressing it copies the code. The last email is
/// stored until its code is used, so that it can be shown again after a restart.
/// </summary>
public sealed class MailCard : Component
{
    // Long enough to read the code, switch to its field and come back.
    const double VisibleSeconds = 30;

    const string StorageKey = "LAST_MAIL";

    MailCard(string address, string code)
    {
        var toast = new Toast(pressed: Copy, dismissed: Remove) { VisibleSeconds = VisibleSeconds };
        Stack(toast).Fill().Named("Mail").Add(this);
        toast.Show(Translate("Mail.Title", code), Translate("Mail.Text", address));

        void Copy()
        {
            App.Device.Clipboard = code;
            App.Scenes.Root.Find<CodeScreen>()?.FocusCode();
            Remove();
        }

        void Remove() => Node.Destroy();
    }

    /// <summary>Replaces an earlier email, whose code may be invalid.</summary>
    public static void Show(string address, string code)
    {
        Find()?.Node.Destroy();
        App.Storage.Secrets.Write(StorageKey, $"{address} {code}");
        new MailCard(address, code).Node.SetParent(ScreensRoot.Find());
    }

    /// <summary>Shows the last email again if it was sent to this address.</summary>
    public static void ShowAgain(string address)
    {
        if (App.Storage.Secrets.Read(StorageKey)?.Split(' ') is [var receiver, var code] && receiver.Equals(address, StringComparison.OrdinalIgnoreCase))
            Show(receiver, code);
    }

    /// <summary>Removes the email after its code was used.</summary>
    public static void Delete()
    {
        App.Storage.Secrets.Delete(StorageKey);
        Find()?.Node.Destroy();
    }

    static MailCard? Find() => App.Scenes.Root.Find<MailCard>();
}
