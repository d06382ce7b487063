namespace Velkor.Zentrix.Onboarding;

/// <summary>How the tutorial game ended, the winner first; kept in a file under these names.</summary>
sealed record TutorialTournamentParticipationData(IReadOnlyList<TutorialRoomPlacementData> places);

/// <param name="id">The player.</param>
/// <param name="name">What others read.</param>
/// <param name="avatarImage">Their face's address.</param>
/// <param name="place">From 0.</param>
/// <param name="score">What it was won with.</param>
/// <param name="RewardHardCurrency">Money.</param>
/// <param name="RewardGemsCurrency">Gems.</param>
sealed record TutorialRoomPlacementData(
    string id, string name, string avatarImage, uint place, uint score, double RewardHardCurrency, uint RewardGemsCurrency);

sealed record TutorialTournamentResultsResponseData(TutorialRoundPlaceRewardData[] players);

sealed record TutorialRoundPlaceRewardData(string id, string name, uint place, uint score, TutorialReward reward);

readonly record struct TutorialReward(uint tickets, double tokens);
