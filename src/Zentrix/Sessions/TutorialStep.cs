namespace Velkor.Zentrix.Sessions;

/// <summary>How far the onboarding has led the player.</summary>
public enum TutorialStep : byte
{
    TUTORIAL_GAME = 0,
    REGISTER = 1,
    FAKE_GAMES = 2,
    WITHDRAW_TUTORIAL = 3,
    REAL_GAME = 4,
    COMPLETED = 5,
}
