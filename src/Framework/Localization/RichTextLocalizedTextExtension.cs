using Velkor.Engine.Widgets;

namespace Velkor.Framework.Localization;

public static class RichTextLocalizedTextExtension
{
    /// <summary>Binds a label to a term; the caller owns the binding.</summary>
    public static IDisposable FromLocalizedText(this Label label, string term) =>
        new LocalizedText<object?>(label, term, null, null);

    public static IDisposable FromLocalizedText<TData>(
        this Label label, string term, TData data, Func<string, TData, string> selector) =>
        new LocalizedText<TData>(label, term, data, selector);
}
