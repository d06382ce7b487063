using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>Asks the player to press a running game. Returns true if they do.</summary>
sealed class RunningGameScreen : AppScreen<bool>
{
    public RunningGameScreen(Participation participation)
    {
        CloseButton = TextButton("Universal.NotNow");
        Popup(Term("Tutorials.Running", Styles.Title.Centered()), new ActivityRow().Show(participation, () => Close(true)).Node, CloseButton).Named("RunningGame").Add(this);
    }
}
