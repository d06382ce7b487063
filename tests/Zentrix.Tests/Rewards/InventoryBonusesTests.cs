using Velkor.Engine;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;

namespace Zentrix.Tests.Rewards;

public sealed class InventoryBonusesTests
{
    [Theory, InEveryLanguage]
    public void Active_bonuses_are_shown_with_their_amount_or_remaining_time(string language)
    {
        using var page = new TestSession();
        Translations.Language = language;
        using var modifiers = new ActiveModifiers([]);
        var noAds = page.Session.Player.Inventory.NoAds;
        page.Show(new InventoryBonuses(modifiers.Modifiers, noAds));
        noAds.Value = 3;
        modifiers.Add(new(ModifierType.MedalModifier, 2, App.Clock.UtcNow.AddSeconds(90 * 60 + 15)));
        page.Save($"bonuses-{language}");
        if (language != "English") return;

        Assert.True(page.Game.Sees("x2") && page.Game.Sees("01h 30m") && page.Game.Sees("Ad-free games: 3"));
        page.Game.Time.Advance(30 * 60 + 30);
        page.Game.Run(1.1);
        Assert.True(page.Game.Sees("59m 42s") || page.Game.Sees("59m 43s"));
        noAds.Value = 0;
        page.Game.Time.Advance(60 * 60);
        page.Game.Run(0.1);
        Assert.False(page.Root.Find<InventoryBonuses>()!.Node.Active);
    }
}
