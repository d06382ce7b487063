namespace Velkor.Zentrix.Onboarding;

/// <summary>The steps of the onboarding. Their numbers are stored on the server.</summary>
enum OnboardingStep : byte
{
    TutorialGame = 0,
    Register = 1,
    ShowTutorialGameResults = 2,
    ShowPlayRealGames = 3,
    Completed = 4,
}
