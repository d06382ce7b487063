using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;

namespace Velkor.Framework.Localization;

/// <summary>Keeps a label at the text of a term, made with a value that it follows.</summary>
public sealed class ReactiveLocalizedText<TData> : IDisposable
{
    readonly Label _textComponent;
    readonly string _term;
    readonly ReadOnlyObservableValue<TData> _reactiveData;
    readonly Func<string, TData, string>? _selector;
    readonly IDisposable _reactiveDataSubscribe;
    string _localizedString = "";

    public ReactiveLocalizedText(
        Label textComponent, string term, ReadOnlyObservableValue<TData> reactiveData, Func<string, TData, string>? selector)
    {
        (_textComponent, _term, _reactiveData, _selector) = (textComponent, term, reactiveData, selector);
        OnLocaleUpdated();
        _reactiveDataSubscribe = reactiveData.SubscribeToChanges(UpdateText);
        Translations.Changed += OnLocaleUpdated;
    }

    public void Dispose()
    {
        Translations.Changed -= OnLocaleUpdated;
        _reactiveDataSubscribe.Dispose();
    }

    void OnLocaleUpdated()
    {
        _localizedString = LocalizationTool.GetTranslation(_term) ?? "";
        UpdateText(_reactiveData.Value);
    }

    void UpdateText(TData value) => _textComponent.Text = _selector?.Invoke(_localizedString, value) ?? _localizedString;
}
