namespace Velkor.Zentrix.RateUs;

static class RateUsFeedbackSendScreenTemplate
{
    /// <summary>After the player has told us what is wrong.</summary>
    public static RateUsFeedbackSendScreenView BuildForFeedback() => Build("sent", "RateUs.FeedbackSent");

    /// <summary>After the player was led to the store.</summary>
    public static RateUsFeedbackSendScreenView BuildForStore() => Build("thanks", "RateUs.StoreSent");

    static RateUsFeedbackSendScreenView Build(string picture, string term)
    {
        var action = MainButton("Universal.Continue");
        return PicturePopup(picture, $"{term}.Title", Message($"{term}.Message"), action)
            .Add(new RateUsFeedbackSendScreenView { ActionButton = action });
    }
}
