using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.DevTools.Tours;

/// <summary>Asks the player to press a running game. Returns true if they do.</summary>
sealed class RunningGameScreen : AppScreen<bool>
{
    public RunningGameScreen(Participation room)
    {
        CloseButton = TextButton("Universal.NotNow");
        Popup(Term("Tours.Running", Styles.Title.Centered()), new ActivityRow().Show(room, () => Close(true)).Node, CloseButton).Named("RunningGame").Add(this);
    }
}
