using Velkor.Engine.Layout;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.PlayAgain;

namespace Velkor.Zentrix.Menu;

/// <summary>Explains how to unlock cash challenges, and offers an entry if there is one. Returns true if the player accepts it.</summary>
sealed class UnlockChallengesScreen : AppScreen<bool>
{
    public UnlockChallengesScreen(TournamentEntry? entry)
    {
        var isLocked = entry is { IsLocked.Value: true };
        CloseButton = isLocked ? MainButton("Universal.Understood") : TextButton("Challenges.NotNow");
        Popup([
            Item("trophy-gold", 260).AlignSelf(Align.Center), Term("Challenges.UnlockTitle", Styles.Title.Centered()),
            Message("Challenges.UnlockMessage"), .. entry is null ? [] : isLocked ? Explain(entry) : Offer(entry), CloseButton]).Add(this);
    }

    static Node[] Explain(TournamentEntry entry) =>
        [new TournamentCard(entry), Term("Challenges.UnlockLevel", Styles.Strong.Centered(), entry.Tournament.UnlockLevel)];

    Node[] Offer(TournamentEntry entry)
    {
        var play = new EntryButton("Universal.Play");
        play.Show(entry);
        play.Clicked += () => Close(true);
        return [new TournamentCard(entry), play];
    }
}
