using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;

namespace Velkor.Framework.Localization;

/// <summary>Texts in the player's language; import them with <c>using static</c>.</summary>
public static class LocalizedText
{
    /// <summary>
    /// The translation of a term in the current language, with the values inserted. An unknown term is returned unchanged, such as a name
    /// from the server.
    /// </summary>
    public static string Translate(string term, params object?[] values)
    {
        if (Translations.Find(term) is not { } text) return term;
        return values.Length == 0 ? text : string.Format(text, values);
    }

    /// <summary>Shows the text of a term, and updates it when the language changes. Setting another text ends this.</summary>
    public static Label SetTerm(this Label label, string term, params object?[] values) => label.SetTerm(() => Translate(term, values));

    /// <summary>Shows a text that combines several terms, or contains values that depend on the language, such as dates.</summary>
    public static Label SetTerm(this Label label, Func<string> text)
    {
        var updater = label.Node.Get<TextUpdater>() ?? label.Node.Add(new TextUpdater(label));
        updater.Show(text);
        return label;
    }

    /// <summary>Updates the label when the language changes.</summary>
    sealed class TextUpdater : Component
    {
        readonly Label _label;
        Func<string> _text = () => "";
        (string, string) _shown;

        public TextUpdater(Label label)
        {
            _label = label;
            label.Node.Own(Translations.LanguageChanged.Subscribe(OnLanguageChanged));
        }

        // Both are needed, because Text is empty after Label.SetPlain.
        (string, string) Current => (_label.Text, _label.Characters);

        public void Show(Func<string> text)
        {
            _text = text;
            _label.Text = text();
            _shown = Current;
        }

        void OnLanguageChanged()
        {
            // Otherwise, other code has set another text.
            if (Current == _shown) Show(_text);
        }
    }
}
