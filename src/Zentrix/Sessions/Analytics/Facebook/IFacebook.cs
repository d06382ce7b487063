namespace Velkor.Zentrix.Sessions.Analytics.Facebook;

/// <summary>The social network's service for what happens in apps.</summary>
public interface IFacebook
{
    bool IsInitialized { get; }

    void Initialize(Action onComplete);

    /// <summary>The player opened the app.</summary>
    void ActivateApp();

    void LogAppEvent(string name, float? valueToSum, IReadOnlyDictionary<string, object> parameters);

    void LogPurchase(decimal amount, string currency, IReadOnlyDictionary<string, object> parameters);
}
