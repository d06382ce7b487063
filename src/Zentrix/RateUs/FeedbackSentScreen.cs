namespace Velkor.Zentrix.RateUs;

/// <summary>Thanks a player for their feedback.</summary>
sealed class FeedbackSentScreen() : NoticePopup("sent", "RateUs.FeedbackSent", MainButton("Universal.Continue"));
