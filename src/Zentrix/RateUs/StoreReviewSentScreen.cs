namespace Velkor.Zentrix.RateUs;

/// <summary>Thanks a player who was led to the store.</summary>
sealed class StoreReviewSentScreen() : NoticePopup("thanks", "RateUs.StoreSent", MainButton("Universal.Continue"));
