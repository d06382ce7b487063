/*
 * Walks through the request for notification permission in three languages, with the player
 * declining. The test sets up the preference and the permission, asks, taps the refusal and goes
 * back, and the outcome shows in the returned task and in IsOff. The objects depend on one
 * another, and the using declarations dispose of them in reverse order.
 */
using Velkor.Engine;
using Velkor.Extras.Notifications;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Notifications;
using Zentrix.Tests;

namespace Extras.Tests.Notifications;

public sealed class NotificationsRequestTests
{
    [Theory]
    [InlineData("English", "Not now")]
    [InlineData("Russian", "Не сейчас")]
    [InlineData("Portuguese", "Agora não")]
    public void Notifications_are_explained_once_and_turned_off_if_the_player_declines(string language, string notNow)
    {
        using var test = new TestSession();
        using var service = new NotificationsService(new());
        using var permission = new NotificationPermission(test.Services, service);
        Translations.Language = language;
        App.Storage.Preferences.Set("PUSH_PERMISSION", true);
        permission.IsOff.Value = false;
        using var request = new NotificationsRequest(test.Services, service, permission);

        var answer = request.AskAsync();
        test.SaveScreenshot($"notifications-request-{language}");
        test.Tap(notNow);
        test.SaveScreenshot($"notifications-request-no-{language}");
        // Declining alone decides nothing yet: the screen stays open, and the answer is pending
        // until the player leaves it.
        Assert.False(answer.IsCompleted || permission.IsOff.Value);
        test.Root.Find<NotificationsRequestScreen>()!.GoBack();
        test.Game.Run(1);
        Assert.True(answer.IsCompleted && permission.IsOff.Value);

        // A second request completes at once, without asking again.
        Assert.True(request.AskAsync().IsCompleted);
    }
}
