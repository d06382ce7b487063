namespace Velkor.Zentrix.RateUs;

/// <summary>Thanks a player who has told us what is wrong.</summary>
sealed class FeedbackSentScreen() : NoticePopup("sent", "RateUs.FeedbackSent", MainButton("Universal.Continue"));
