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

    /// <summary>Shows the text of a term. It follows the language until the label is given another text.</summary>
    public static Label SetTerm(this Label label, string term, params object?[] values) => label.SetTerm(() => Translate(term, values));

    /// <summary>Shows a text that is made of several terms, or of values that depend on the language themselves, such as dates.</summary>
    public static Label SetTerm(this Label label, Func<string> text)
    {
        var follower = label.Node.Get<Follower>() ?? label.Node.Add(new Follower(label));
        follower.Show(text);
        return label;
    }

    /// <summary>Updates the label when the language changes.</summary>
    sealed class Follower : Component
    {
        readonly Label _label;
        Func<string> _text = () => "";
        (string, string) _shown;

        public Follower(Label label)
        {
            _label = label;
            label.Node.Own(Translations.LanguageChanged.Subscribe(OnLanguageChanged));
        }

        (string, string) Current => (_label.Text, _label.Characters);

        public void Show(Func<string> text)
        {
            _text = text;
            _label.Text = text();
            _shown = Current;
        }

        void OnLanguageChanged()
        {
            // If it differs, other code has changed the label's text since.
            if (Current == _shown) Show(_text);
        }
    }
}
