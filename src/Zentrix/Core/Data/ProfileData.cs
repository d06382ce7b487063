/*
 * Bundles a player's state into cells that can be observed one by one: identity, play and payment
 * figures, test groups, tutorial progress, switches and server properties. The properties are
 * init-only, so a change is made by writing into a cell and not by replacing it. An object
 * initializer that forgets a member doesn't compile, but a default instance gets round that and
 * has null in place of the cells.
 */
using Velkor.Zentrix.Core.Wallet;

namespace Velkor.Zentrix.Core.Data;

/// <summary>
/// The signed-in player as the running program sees it. The record is passed on by value; all copies share the same cells.
/// </summary>
public readonly record struct ProfileData
{
    /// <summary>
    /// The cell itself must exist; only the text in it may be null, and the same goes for email.
    /// </summary>
    public required ObservableValue<string?> name { get; init; }
    public required ObservableValue<string?> email { get; init; }
    public required ObservableValue<bool> isBanned { get; init; }

    /// <summary>Lives longer than the record: the loading screen shows it too.</summary>
    public required ObservableValue<string?> avatarImage { get; init; }

    public required ObservableValue<bool> emailValidated { get; init; }
    public required ObservableValue<bool> ageConfirmed { get; init; }
    public required ObservableValue<bool> firstSessionProcessed { get; init; }
    /// <summary>
    /// Has the same type as the limits of MatchmakingDivision, so the two compare without
    /// conversion.
    /// </summary>
    public required ObservableValue<uint> gamesCount { get; init; }
    public required ObservableValue<uint> sessionNum { get; init; }
    public required ObservableValue<bool> payer { get; init; }
    public required ObservableValue<double> paymentsSum { get; init; }
    public required ObservableValue<double> withdrawSum { get; init; }
    public required ObservableValue<uint> adsViewed { get; init; }
    public required ObservableValue<double> lifetimeAdsRevenue { get; init; }
    public required ObservableValue<bool> cheater { get; init; }

    /// <summary>
    /// The six groups from here to dailyQuestAbTestGroup may be null, so a reader has to allow for
    /// a player without one.
    /// </summary>
    public required ObservableValue<string?> coreTournamentAbTestGroup { get; init; }
    public required ObservableValue<string?> coreAdsAbTestGroup { get; init; }
    public required ObservableValue<string?> dailyBonusAbTestGroup { get; init; }
    public required ObservableValue<string?> welcomePushAbTestGroup { get; init; }
    public required ObservableValue<string?> miscAbTestGroup { get; init; }
    public required ObservableValue<string?> dailyQuestAbTestGroup { get; init; }
    /// <summary>
    /// Declared without null, unlike the groups above, so whoever creates the record must supply a
    /// text.
    /// </summary>
    public required ObservableValue<string> onboardingABGroup { get; init; }

    public required ObservableValue<TutorialStep> tutorialStep { get; init; }
    public required IBalanceData BalanceData { get; init; }
    /// <summary>
    /// A struct with cells of its own: copying the record copies it too, but both copies still
    /// point to the same cells.
    /// </summary>
    public required ProfileInventoryData Inventory { get; init; }
    /// <summary>
    /// Null means that no division is set, which differs from a division whose two limits are null.
    /// </summary>
    public required ObservableValue<MatchmakingDivision?> matchmakingDivision { get; init; }
    public required ObservableList<GameData> games { get; init; }

    /// <summary>
    /// These three switches are kept as negatives, so false, the default of a bool, leaves
    /// notifications, haptics and sounds on.
    /// </summary>
    public required ObservableValue<bool> notificationsDisabled { get; init; }
    public required ObservableValue<bool> hapticsDisabled { get; init; }
    public required ObservableValue<bool> soundsDisabled { get; init; }

    public required ObservableValue<bool> recentTabTutorialCompleted { get; init; }
    public required ObservableValue<bool> eventsTabTutorialCompleted { get; init; }
    public required ObservableValue<bool> waitingScreenTutorialSave { get; init; }

    /// <summary>What the server keeps for the player, as JSON text by key.</summary>
    public required ObservableMap<string, string> customProperties { get; init; }
}
