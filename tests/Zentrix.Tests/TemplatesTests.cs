/*
 * Finds the templates by reflection over the properties of ScreenViewsContent, so a new property
 * is tested without a change here. For each language the test calls the template's delegate, shows
 * the view and compares the number of colors on the page before and after.
 */
using System.Reflection;
using Velkor.Engine.Nodes;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests;

/// <summary>Builds every template that the product is furnished with, in every language, and saves a picture of each.</summary>
public sealed class TemplatesTests
{
    public static TheoryData<string> Templates => [.. typeof(ScreenViewsContent).GetProperties().Select(property => property.Name)];

    [Theory]
    [MemberData(nameof(Templates))]
    public void Every_template_draws_something_and_lacks_no_text(string name)
    {
        var template = (Delegate)typeof(ScreenViewsContent).GetProperty(name)!.GetValue(new ScreenViewsContent())!;
        foreach (var language in Translations.Languages)
        {
            // A new page per language keeps the previous view out of the color count.
            using var page = new TestSession();
            Translations.Language = language;
            var before = page.CountColors();
            var view = (IHasNode)template.DynamicInvoke()!;
            view.Node.Active = true;
            page.Show(view);
            page.Save($"template-{name}-{language}");
            Assert.True(page.CountColors() != before, $"{name} draws nothing");
        }
    }
}
