using Velkor.Engine.Layout;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Rewards;

/// <summary>The menu page with the daily bonus and all gifts.</summary>
public sealed class GiftTab : Component
{
    readonly Session _session;
    readonly GiftPanel[] _panels;
    readonly ObservableValue<int> _newCount = new();

    public GiftTab(Session session, DailyBonus bonus, PlayerGifts gifts)
    {
        _session = session;
        _panels =
        [
            BuildBonus(bonus),
            .. gifts.All.Select(gift => BuildGift(gifts, gift)),
        ];
        foreach (var panel in _panels) panel.Changed += UpdateNewCount;
        UpdateNewCount();
        Column([.. _panels.Select(panel => panel.Node)]).Gap(Spacing.Medium).Pad((Spacing.Side, Spacing.Small)).Along(Align.Center).Fill().Named("Gifts").Add(this);
    }

    /// <summary>Number of gifts that became available since the player last opened the page.</summary>
    public IReadOnlyObservableValue<int> NewCount => _newCount;

    public bool IsInView
    {
        get;
        set
        {
            field = value;
            foreach (var panel in _panels) panel.IsInView = value;
        }
    }

    GiftPanel BuildBonus(DailyBonus bonus)
    {
        var days = Row().Gap(Spacing.Tiny);
        var open = MainButton("Gifts.Open", "calendar");
        open.Clicked += bonus.Show;
        var panel = new GiftPanel("calendar", "DailyBonus", days, open);
        MakeButton(panel).Clicked += bonus.Show;
        panel.Node.Own(bonus.Week.Subscribe(_ => Show()));
        panel.Node.Own(_session.Player.GamesCount.SubscribeToChanges(_ => Show()));
        return panel;

        void Show()
        {
            var week = bonus.Week.Value;
            panel.Node.Active = week is not null && _session.Player.GamesCount.Value >= week.GamesNeeded;
            if (!panel.Node.Active) return;
            Refill(days, week!.Days, day => BuildDay(day, isToday: day.Index == week.Today));
            panel.AvailableAt = week.NextClaim;
        }
    }

    GiftPanel BuildGift(PlayerGifts gifts, Gift gift)
    {
        var rewards = Row().Gap(Spacing.Medium);
        var button = MainButton(gift.Action.Term, gift.Action.Icon);
        var panel = new GiftPanel(gift.Picture, gift.Term, rewards, button);
        button.OnClick(() => gifts.ClaimAsync(gift, panel.Picture));
        panel.Node.Own(gift.Offer.Subscribe(offer =>
        {
            panel.Node.Active = offer is not null;
            panel.AvailableAt = offer?.NextClaim ?? DateTimeOffset.MaxValue;
            Refill(rewards, offer?.Rewards ?? [], reward => RewardTile.Build(_session.Avatars, reward));
        }));
        return panel;
    }

    void UpdateNewCount() => _newCount.Value = _panels.Count(panel => panel.IsNew);

    static Node BuildDay(DailyBonusDay day, bool isToday)
    {
        Node view = day.IsClaimed ? Icon("check", 40, Palette.OnGold) : Line($"{day.Index + 1}", Styles.Small.Centered().In(Palette.White)).Fill();
        var surface = day.IsClaimed ? Surfaces.Gold : isToday ? Surfaces.Violet : Surfaces.Well;
        return Stack(view).Size(68, 68).On(surface.Rounded.Flat with { Shadow = default });
    }
}
