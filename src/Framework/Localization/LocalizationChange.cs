namespace Velkor.Framework.Localization;

/// <summary>Runs an action whenever the language changes, until it is disposed.</summary>
public sealed class LocalizationChange : IDisposable
{
    readonly Action? _action;

    public LocalizationChange(Action? action)
    {
        _action = action;
        Translations.Changed += OnLocaleUpdated;
    }

    public void Dispose() => Translations.Changed -= OnLocaleUpdated;

    void OnLocaleUpdated() => _action?.Invoke();
}
