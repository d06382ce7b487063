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
        using var test = new TestSession();
        Translations.Language = language;
        using var modifiers = new ActiveModifiers([]);
        var noAds = test.Session.Player.Inventory.AdFreeEntries;
        test.Show(new InventoryBonuses(modifiers.Modifiers, noAds));
        noAds.Value = 3;
        modifiers.Add(new(ModifierType.MedalModifier, 2, App.Clock.UtcNow.AddSeconds(90 * 60 + 15)));
        test.SaveScreenshot($"bonuses-{language}");
        if (language != "English") return;

        Assert.True(test.Game.Sees("x2") && test.Game.Sees("01h 30m") && test.Game.Sees("Ad-free games: 3"));
        test.Game.Time.Advance(30 * 60 + 30);
        test.Game.Run(1.1);
        Assert.True(test.Game.Sees("59m 42s") || test.Game.Sees("59m 43s"));
        noAds.Value = 0;
        test.Game.Time.Advance(60 * 60);
        test.Game.Run(0.1);
        Assert.False(test.Root.Find<InventoryBonuses>()!.Node.Active);
    }
}
