namespace Velkor.Zentrix.Tournaments;

/// <summary>Tells the player which level unlocks a tournament.</summary>
sealed class TournamentLockedScreen : AppScreen
{
    public TournamentLockedScreen(Tournament tournament)
    {
        CloseButton = MainButton("Universal.Understood");
        var message = Term("Challenges.UnlockLevel", Styles.Body.Centered().In(Palette.Soft), tournament.UnlockLevel);
        ItemPopup("experience", tournament.Name, message, CloseButton).Add(this);
    }
}
