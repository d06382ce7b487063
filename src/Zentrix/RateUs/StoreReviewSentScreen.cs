namespace Velkor.Zentrix.RateUs;

/// <summary>Thanks a player who gave us many stars.</summary>
sealed class StoreReviewSentScreen() : NoticePopup("thanks", "RateUs.StoreSent", MainButton("Universal.Continue"));
