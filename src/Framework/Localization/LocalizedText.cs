using Velkor.Engine.Widgets;

namespace Velkor.Framework.Localization;

/// <summary>Keeps a label at the text of a term, made with data that doesn't change.</summary>
public sealed class LocalizedText<TData> : IDisposable
{
    readonly Label _textComponent;
    readonly string _term;
    readonly TData _data;
    readonly Func<string, TData, string>? _selector;

    public LocalizedText(Label textComponent, string term, TData data, Func<string, TData, string>? selector)
    {
        (_textComponent, _term, _data, _selector) = (textComponent, term, data, selector);
        OnLocaleUpdated();
        Translations.Changed += OnLocaleUpdated;
    }

    public void Dispose() => Translations.Changed -= OnLocaleUpdated;

    void OnLocaleUpdated()
    {
        var text = LocalizationTool.GetTranslation(_term);
        _textComponent.Text = text is null ? _term : _selector?.Invoke(text, _data) ?? text;
    }
}
