/*
 * Shows a popup whose main button asks the server for a chance and closes the screen with it; a
 * null answer leaves the popup open. GuideTests compares everything from the class summary on with
 * the architecture guide, so change both together.
 */
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Sessions;
using static Velkor.Zentrix.Look.Kit;

namespace Zentrix.Tests.Guide;

/// <summary>Offers a second chance to a player who has lost the last game.</summary>
sealed class SecondChanceScreen : AppScreen<Chance>
{
    readonly Session _session;

    public SecondChanceScreen(Session session)
    {
        _session = session;
        CloseButton = TextButton("Universal.NotNow");
        var take = MainButton("SecondChance.Take").OnClick(TakeAsync);
        ItemPopup("gem", "SecondChance.Title", Message("SecondChance.Message"), take, CloseButton).Add(this);
    }

    async Task TakeAsync()
    {
        if (await WhileAlive(_session.WithRetryPromptAsync(() => _session.Server.RequestAsync<Chance>("chance/take"))) is { } chance) Close(chance);
    }
}

sealed record Chance(int Games);
