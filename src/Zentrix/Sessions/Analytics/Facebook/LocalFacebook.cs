/*
 * Completes initialization within the call, so FacebookEntity gets to ActivateApp without waiting,
 * and writes events to the EventLog.
 */
namespace Velkor.Zentrix.Sessions.Analytics.Facebook;

/// <inheritdoc cref="Amplitude.LocalAmplitude"/>
sealed class LocalFacebook(EventLog log) : IFacebook
{
    const string Name = "facebook";

    public bool IsInitialized { get; private set; }

    public void Initialize(Action onComplete)
    {
        // Set before the callback, because FacebookEntity.TryActivateApp checks it and would
        // otherwise skip the activation.
        IsInitialized = true;
        onComplete();
    }

    public void ActivateApp() => log.Write<object>(Name, "activate_app", []);

    public void LogAppEvent(string name, float? valueToSum, IReadOnlyDictionary<string, object> parameters) => log.Write(Name, name, parameters);

    /// <summary>
    /// The last one prepended stands first: amount, currency, then the parameters.
    /// </summary>
    public void LogPurchase(decimal amount, string currency, IReadOnlyDictionary<string, object> parameters) =>
        log.Write(Name, "purchase", parameters.Prepend(new("currency", currency)).Prepend(new("amount", amount)));
}
