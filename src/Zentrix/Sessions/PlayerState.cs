namespace Velkor.Zentrix.Sessions;

/// <summary>The state of the signed-in player. Copies of this record share the same observable values.</summary>
public readonly record struct PlayerState : IDisposable
{
    public PlayerState() { }

    public ObservableValue<string?> Name { get; init; } = new();
    public ObservableValue<string?> Email { get; init; } = new();
    public ObservableValue<bool> IsBanned { get; init; } = new();

    /// <summary>Owned by <see cref="AppServices"/> and not disposed here, because the loading screen shows it too.</summary>
    public required ObservableValue<string?> AvatarImage { get; init; }

    public ObservableValue<bool> IsEmailConfirmed { get; init; } = new();
    public ObservableValue<uint> GamesCount { get; init; } = new();

    /// <summary>How many more games the player can abandon today for a refund.</summary>
    public ObservableValue<uint> FreeStopsLeft { get; init; } = new();

    public ObservableValue<uint> SessionNumber { get; init; } = new();
    public ObservableValue<bool> IsPayer { get; init; } = new();
    public ObservableValue<double> PaymentsSum { get; init; } = new();
    public ObservableValue<double> WithdrawSum { get; init; } = new();
    public ObservableValue<uint> AdsViewed { get; init; } = new();
    public ObservableValue<double> LifetimeAdsRevenue { get; init; } = new();
    public ObservableValue<bool> IsCheater { get; init; } = new();

    public ObservableValue<string> OnboardingABGroup { get; init; } = new("");

    public ObservableValue<ServerOnboardingStatus> OnboardingStatus { get; init; } = new();
    public PlayerInventory Inventory { get; init; } = new();

    public ObservableValue<bool> HapticsDisabled { get; init; } = new();
    public ObservableValue<bool> SoundsDisabled { get; init; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
