namespace Velkor.Zentrix.Account.Screens;

/// <summary>Brings a mail that the program's own server has sent, since nobody else does. A press copies its code.</summary>
public sealed class MailCard : Component
{
    // Long enough to read it, go on to the code's field and come back.
    const double ReadingTime = 30;

    MailCard(string address, string code)
    {
        var card = new NewsCard(pressed: Copy, left: Remove) { ReadingTime = ReadingTime };
        Stack(card).Fill().Named("Mail").Add(this);
        card.Show(Translate("Mail.Title", code), Translate("Mail.Text", address));

        void Copy()
        {
            App.Device.Clipboard = code;
            App.Scenes.Top.Find<CodeScreen>()?.AwaitCode();
            Remove();
        }

        void Remove() => Node.Destroy();
    }

    /// <summary>In place of an earlier mail, whose code may not work any more.</summary>
    public static void Show(string address, string code)
    {
        TakeAway();
        new MailCard(address, code).Node.SetParent(ScreensRoot.Find());
    }

    /// <summary>Its code has been used.</summary>
    public static void TakeAway() => App.Scenes.Top.Find<MailCard>()?.Node.Destroy();
}
