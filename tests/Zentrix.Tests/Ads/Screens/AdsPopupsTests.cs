/*
 * Opens advertisement popups from their templates, checks that a button's answer reaches the
 * callback and takes the popup away, and saves pictures of three variants in each language.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Ads.Screens;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Ads.Screens;

public sealed class AdsPopupsTests
{
    static readonly ScreenViewsContent Views = new();

    [Theory]
    [InlineData("Try again", AdsPopupScreenResult.TRY_AGAIN)]
    [InlineData("Don't submit", AdsPopupScreenResult.EXIT)]
    public void The_answer_is_given_once_and_closes_the_popup(string button, AdsPopupScreenResult expected)
    {
        using var page = new TestSession();
        var answers = new List<AdsPopupScreenResult>();
        using var popup = new AdsPopupScreenEntity(new()
        {
            viewPrefab = Views.AdsWarningScreenView,
            adsPopupScreenResultCallback = answers.Add,
            UIRoot = page.UiBuilderCtx.UiRoot,
        });
        page.Game.Run(0.5);

        page.Tap(button);

        // Collecting the answers in a list makes a second call of the callback visible as a second
        // entry; a single variable would hide it.
        Assert.Equal([expected], answers);
        Assert.Null(page.Root.Find<AdsPopupScreenView>());
    }

    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        Show("warning", Views.AdsWarningScreenView);
        Show("try-again", Views.NoAdsTryAgainScreenView);
        Show("none", Views.NoAdsScreenView);

        // Each popup gets a session of its own, so none is pictured on top of another, and the
        // language is set before the template is built.
        void Show<T>(string name, Template<T> template) where T : IHasNode
        {
            using var page = new TestSession();
            Translations.Language = language;
            page.Show(template());
            page.Save($"ads-{name}-{language}");
        }
    }
}
