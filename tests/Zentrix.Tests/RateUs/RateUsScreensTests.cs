/*
 * Takes pictures of the rating screens in every language: the stars, the feedback form and the two
 * thanks. Each screen is built with a template from the content storage and disposed before the
 * next one, so no picture shows two of them.
 */
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.RateUs;

namespace Zentrix.Tests.RateUs;

public sealed class RateUsScreensTests
{
    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        using var page = new TestSession();
        // Has to come before the screens are built, so that they take their texts in this
        // language.
        Translations.Language = language;
        var views = page.UiBuilderCtx.ContentStorage.UIViews;

        using (new RateUsScreenEntity(new() { viewTemplate = views.RateUsScreenView, rateStarsWithResultCommand = new(), closeScreenCommand = new(), UiBuilderCtx = page.UiBuilderCtx }))
        {
            // Taken early, while the screen is still appearing; the two seconds that follow let it
            // settle before the tap.
            page.Save($"rate-us-shows-{language}", after: 1.15);
            page.Game.Run(2);
            // Index 3 is the fourth star.
            page.Game.Tap(page.Root.FindAll<RateUsStarView>().ElementAt(3));
            page.Save($"rate-us-{language}");
        }

        // The long nickname with tags in it shows how the form handles both its width and markup
        // typed by a player.
        using (new RateUsFeedbackScreenEntity(new()
        {
            viewTemplate = views.RateUsFeedbackScreenView,
            starsCount = 2,
            rateFeedbackWithResultCommand = new(),
            closeScreen = new(),
            nickname = new ObservableValue<string?>("Maximiliana <b>von</b> Hohenzollern-Sigmaringen"),
            avatarImage = new ObservableValue<string?>("https://art.zentrix.game/avatars/07.png"),
            UiBuilderCtx = page.UiBuilderCtx,
        }))
        {
            page.Save($"rate-us-feedback-{language}");
            page.Game.Tap(page.Root.Find<TextField>()!);
            // Twelve times 37 characters make 444, enough to show the field with a long text.
            Velkor.Engine.App.Keyboard.Type(string.Concat(Enumerable.Repeat("The blocks fall too fast for my cat. ", 12)));
            page.Save($"rate-us-feedback-full-{language}");
        }

        using (new RateUsFeedbackSendScreenEntity(new() { viewTemplate = views.RateUsFeedbackSentScreenView, closeScreen = new(), UiBuilderCtx = page.UiBuilderCtx }))
            page.Save($"rate-us-sent-{language}");
        // Uses the same entity as above; only the template differs.
        using (new RateUsFeedbackSendScreenEntity(new() { viewTemplate = views.RateUsStoreFeedbackSentScreenView, closeScreen = new(), UiBuilderCtx = page.UiBuilderCtx }))
            page.Save($"rate-us-store-{language}");
    }
}
