namespace Velkor.Zentrix.Progress;

sealed class LevelHelpScreen() : MessagePopup(Item("experience", 260), "Levels.HowItWorks", MainButton("Universal.Understood"));
