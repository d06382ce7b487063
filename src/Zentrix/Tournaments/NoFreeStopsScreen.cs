namespace Velkor.Zentrix.Tournaments;

/// <summary>From now on a game that is broken off counts with 0 points. True: play.</summary>
sealed class NoFreeStopsScreen() : NoticePopup("error", "NoFreeStops", MainButton("Universal.Continue"), TextButton("Universal.NotNow"));
