/*
 * Selects the LoadingScreen variant; values without one show Default.
 */
namespace Velkor.Zentrix.Sessions;

public enum LoadingScreenType : byte
{
    Default = 0,
    EnterTournament = 1,
    ExitTournament = 2,
    Tutorial = 4,
}
