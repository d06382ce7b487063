using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;

namespace Velkor.Framework.Localization;

public static class RichTextReactiveLocalizedTextExtension
{
    /// <summary>Binds a label to a term and a value that goes into its text; the caller owns the binding.</summary>
    public static IDisposable FromReactiveLocalizedText<TData>(
        this Label label, string term, ReadOnlyObservableValue<TData> reactiveData, Func<string, TData, string>? selector) =>
        new ReactiveLocalizedText<TData>(label, term, reactiveData, selector);
}
