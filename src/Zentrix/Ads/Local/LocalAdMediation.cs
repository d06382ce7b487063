using Velkor.Framework.Console;
using Velkor.Zentrix.Ads.Mediation;

namespace Velkor.Zentrix.Ads.Local;

/// <summary>Stands in for the mediation service: it advertises things that nobody can buy.</summary>
sealed class LocalAdMediation : BaseDisposable, IAdMediation
{
    const string OUTCOME = "LOCAL_ADS_OUTCOME";

    const double StartTime = 0.3;

    readonly LocalAdUnit _rewarded;
    readonly LocalAdUnit _interstitial;

    public LocalAdMediation()
    {
        _rewarded = AddUnsafe(new LocalAdUnit(AdvertisementType.REWARDED));
        _interstitial = AddUnsafe(new LocalAdUnit(AdvertisementType.INTERSTITIAL));
        AddUnsafe(DeveloperConsole.AddVariable("ads").SubscribeToChanges(Choose));
    }

    public event Action? Initialized;

    public static AdOutcome Outcome
    {
        get => (AdOutcome)App.Storage.Preferences.Get(OUTCOME, 0);
        set => App.Storage.Preferences.Set(OUTCOME, (int)value);
    }

    public IAdUnit Rewarded => _rewarded;

    public IAdUnit Interstitial => _interstitial;

    // Nobody is followed here, and the products suit everybody.
    public void SetUserId(string userId) { }

    public void SetMetaData(string key, string value) { }

    // A hidden program shows no frames, and its advertisements count those.
    public void SetPaused(bool isPaused) { }

    public void Initialize(string applicationKey)
    {
        _rewarded.Load();
        AddUnsafe(App.Clock.Unscaled.After(StartTime, () => Initialized?.Invoke()));
    }

    static void Choose(string outcome)
    {
        if (Enum.TryParse<AdOutcome>(outcome, ignoreCase: true, out var chosen)) Outcome = chosen;
        else Debug.LogError($"Advertisements can end with {string.Join(", ", Enum.GetNames<AdOutcome>())}, not with \"{outcome}\"");
    }
}
