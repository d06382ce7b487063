namespace Velkor.Zentrix.Account.Screens;

/// <summary>Shows an email from the local server within the game, because the server can't send it. Pressing it copies the code.</summary>
public sealed class MailCard : Component
{
    // In seconds: long enough to read the code, switch to its field and come back.
    const double ReadingTime = 30;

    MailCard(string address, string code)
    {
        var toast = new Toast(pressed: Copy, dismissed: Remove) { ReadingTime = ReadingTime };
        Stack(toast).Fill().Named("Mail").Add(this);
        toast.Show(Translate("Mail.Title", code), Translate("Mail.Text", address));

        void Copy()
        {
            App.Device.Clipboard = code;
            App.Scenes.Root.Find<CodeScreen>()?.AwaitCode();
            Remove();
        }

        void Remove() => Node.Destroy();
    }

    /// <summary>Replaces an earlier email, whose code may be invalid.</summary>
    public static void Show(string address, string code)
    {
        Hide();
        new MailCard(address, code).Node.SetParent(ScreensRoot.Find());
    }

    /// <summary>Removes the email after its code was used.</summary>
    public static void Hide() => App.Scenes.Root.Find<MailCard>()?.Node.Destroy();
}
