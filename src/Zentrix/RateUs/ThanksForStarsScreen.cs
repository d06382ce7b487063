namespace Velkor.Zentrix.RateUs;

/// <summary>Thanks a player who gave us many stars.</summary>
sealed class ThanksForStarsScreen() : NoticePopup("thanks", "RateUs.ThanksForStars", MainButton("Universal.Continue"));
