namespace Velkor.Zentrix.Ads;

/// <summary>What the player answers when an advertisement couldn't be watched.</summary>
public enum AdsPopupScreenResult
{
    EXIT = 0,
    TRY_AGAIN = 1,
}
