namespace Velkor.Zentrix.RateUs;

/// <summary>Thanks a player for a good rating.</summary>
sealed class ThanksForStarsScreen() : NoticePopup("thanks", "RateUs.ThanksForStars", MainButton("Universal.Continue"));
