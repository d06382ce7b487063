namespace Velkor.Zentrix.Sessions;

/// <summary>The step of the onboarding that the player has reached.</summary>
public enum ServerOnboardingStatus : byte
{
    TutorialGame = 0,
    Register = 1,
    FakeGames = 2,
    WithdrawTutorial = 3,
    RealGame = 4,
    Completed = 5,
}
