/*
 * Drives the error and connection notices through reactive events on a GalleryPage, and takes
 * pictures of several notice views. The behaviour tests pass a retry callback with the show event,
 * tap the button by its visible text and count how often the callback ran. The picture test
 * bypasses the entities and builds the views straight from their templates.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Framework.Localization;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Screens.Notices;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Sessions;

public sealed class NoticesTests
{
    static readonly ScreenViewsContent Views = new();

    [Fact]
    public void An_error_can_be_retried_twice_then_only_closes_the_program()
    {
        using var page = new GalleryPage();
        var show = new ReactiveEvent<Action>();
        var closeApp = new ReactiveTrigger();
        var (retries, closes) = (0, 0);
        closeApp.Subscribe(() => closes++);
        using var entity = new InternalErrorScreenEntity(new()
        {
            ViewPrefab = Views.InternalErrorScreenView,
            ShowScreen = show,
            CloseApp = closeApp,
            UiBuilderCtx = page.UiBuilderCtx,
        });

        // The first two errors offer a retry, and their two taps account for both retries expected
        // below.
        for (var i = 0; i < 2; i++)
        {
            show.Notify(() => retries++);
            page.Save("notice-error");
            page.Tap("Try again");
        }
        // With two retries used up, the third error only offers to close, so its callback doesn't
        // run and the count stays at 2.
        show.Notify(() => retries++);
        page.Save("notice-error-close");
        page.Tap("Close the game");
        Assert.Equal((2, 1), (retries, closes));

        // After 181 of game time without an error the retry is offered again, which brings the
        // count to 3.
        page.Game.Run(181);
        show.Notify(() => retries++);
        page.Game.Run(1);
        page.Tap("Try again");
        Assert.Equal(3, retries);
    }

    [Fact]
    public void A_retry_runs_once_and_only_from_its_button()
    {
        using var page = new GalleryPage();
        var show = new ReactiveEvent<Action>();
        var retries = 0;
        var entity = new NoInternetConnectionScreenEntity(new()
        {
            ViewPrefab = Views.NoInternetConnectionScreenView,
            ShowScreen = show,
            UiBuilderCtx = page.UiBuilderCtx,
        });

        show.Notify(() => retries++);
        page.Game.Run(1);
        page.Tap("Try again");
        Assert.Equal(1, retries);

        // Disposing the entity with the notice still open must not count as a retry, so the count
        // stays at 1.
        show.Notify(() => retries++);
        entity.Dispose();
        page.Game.Run(1);
        Assert.Equal(1, retries);
    }

    /// <summary>
    /// Asserts nothing itself; it saves a picture per notice and language, and both are part of the
    /// name so that none overwrites another.
    /// </summary>
    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        Show("no-internet", Views.NoInternetConnectionScreenView);
        Show("game-not-connected", Views.GameNotConnectionScreenView);
        Show("blocked", Views.BlockedAccountScreenView);
        Show("deleted", Views.DeletedAccountScreenView);
        Show("update", Views.MandatoryUpdateScreenView);

        void Show<T>(string name, Template<T> template) where T : IHasNode
        {
            using var page = new GalleryPage();
            Translations.Language = language;
            page.Show(template());
            page.Save($"notice-{name}-{language}");
        }
    }
}
