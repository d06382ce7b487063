namespace Velkor.Zentrix.Onboarding;

/// <summary>What a new player does next. The server keeps the number.</summary>
enum FirstHourStep : byte
{
    TutorialGame = 0,
    Register = 1,
    ShowTutorialGameResults = 2,
    ShowPlayRealGames = 3,
    Completed = 4,
}
