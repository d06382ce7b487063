namespace Velkor.Zentrix.Sessions;

/// <summary>How far the onboarding has led the player.</summary>
public enum TutorialStep : byte
{
    TutorialGame = 0,
    Register = 1,
    FakeGames = 2,
    WithdrawTutorial = 3,
    RealGame = 4,
    Completed = 5,
}
