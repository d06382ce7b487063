namespace Velkor.Zentrix.Sessions;

/// <summary>The server's status of the onboarding, which <c>OnboardingFlow.FindStep</c> translates into a step.</summary>
public enum ServerOnboardingStatus : byte
{
    TutorialGame = 0,
    Register = 1,
    FakeGames = 2,
    WithdrawTutorial = 3,
    RealGame = 4,
    Completed = 5,
}
