using Velkor.Zentrix.Sessions.Wallet;

namespace Velkor.Zentrix.Sessions;

/// <summary>
/// The signed-in player as the running program sees it. The record is passed on by value; all copies share the same
/// cells. The required ones are lent by others and outlive it.
/// </summary>
public readonly record struct ProfileData : IDisposable
{
    public ProfileData() { }

    public ObservableValue<string?> name { get; init; } = new();
    public ObservableValue<string?> email { get; init; } = new();
    public ObservableValue<bool> isBanned { get; init; } = new();

    /// <summary>Lives longer than the record: the loading screen shows it too.</summary>
    public required ObservableValue<string?> avatarImage { get; init; }

    public ObservableValue<bool> emailValidated { get; init; } = new();
    public ObservableValue<uint> gamesCount { get; init; } = new();

    /// <summary>So many more games can be broken off today without a loss.</summary>
    public ObservableValue<uint> freeStopsLeft { get; init; } = new();

    public ObservableValue<uint> sessionNum { get; init; } = new();
    public ObservableValue<bool> payer { get; init; } = new();
    public ObservableValue<double> paymentsSum { get; init; } = new();
    public ObservableValue<double> withdrawSum { get; init; } = new();
    public ObservableValue<uint> adsViewed { get; init; } = new();
    public ObservableValue<double> lifetimeAdsRevenue { get; init; } = new();
    public ObservableValue<bool> cheater { get; init; } = new();

    public ObservableValue<string> onboardingABGroup { get; init; } = new("");

    public ObservableValue<TutorialStep> tutorialStep { get; init; } = new();
    public required IBalanceData BalanceData { get; init; }
    public ProfileInventoryData Inventory { get; init; } = new();

    public required ObservableValue<bool> hapticsDisabled { get; init; }
    public required ObservableValue<bool> soundsDisabled { get; init; }

    public void Dispose() => OwnMembers.Dispose(this);
}
