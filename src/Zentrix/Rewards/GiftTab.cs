using Velkor.Engine.Layout;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <summary>The menu page with the daily bonus and all gifts.</summary>
public sealed class GiftTab : Component
{
    readonly Session _session;
    readonly GiftPanel[] _cards;
    readonly ObservableValue<int> _newCount = new();

    public GiftTab(Session session, DailyBonus bonus, PlayerGifts gifts)
    {
        _session = session;
        _cards =
        [
            BuildBonus(bonus),
            .. gifts.All.Select(gift => BuildGift(gifts, gift)),
        ];
        foreach (var card in _cards) card.Changed += UpdateNewCount;
        UpdateNewCount();
        Column([.. _cards.Select(card => card.Node)]).Gap(Spacing.Medium).Pad((Spacing.Side, Spacing.Small)).Along(Align.Center).Fill().Named("Gifts").Add(this);
    }

    /// <summary>How many have become ready since the player last looked.</summary>
    public ReadOnlyObservableValue<int> NewCount => _newCount;

    public bool IsInView
    {
        get;
        set
        {
            field = value;
            foreach (var card in _cards) card.IsInView = value;
        }
    }

    GiftPanel BuildBonus(DailyBonus bonus)
    {
        var days = Row().Gap(Spacing.Tiny);
        var open = MainButton("Gifts.Open", "calendar");
        open.Clicked += bonus.Show;
        var card = new GiftPanel("calendar", "DailyBonus", days, open);
        MakeButton(card).Clicked += bonus.Show;
        card.Node.Own(bonus.Week.Subscribe(_ => Show()));
        card.Node.Own(_session.Player.GamesCount.SubscribeToChanges(_ => Show()));
        return card;

        void Show()
        {
            var week = bonus.Week.Value;
            card.Node.Active = week is not null && _session.Player.GamesCount.Value >= week.GamesNeeded;
            if (!card.Node.Active) return;
            Refill(days, week!.Days, day => BuildDay(day, isToday: day.Index == week.Today));
            card.Opens = week.NextClaim;
        }
    }

    GiftPanel BuildGift(PlayerGifts gifts, Gift gift)
    {
        var rewards = Row().Gap(Spacing.Medium);
        var button = MainButton(gift.Action.Term, gift.Action.Icon);
        var card = new GiftPanel(gift.Picture, gift.Term, rewards, button);
        button.OnClick(() => gifts.ClaimAsync(gift, card.Picture));
        card.Node.Own(gift.Offer.Subscribe(offer =>
        {
            card.Node.Active = offer is not null;
            card.Opens = offer?.NextClaim ?? DateTimeOffset.MaxValue;
            Refill(rewards, offer?.Rewards ?? [], reward => RewardTile.Build(_session.Avatars, reward));
        }));
        return card;
    }

    void UpdateNewCount() => _newCount.Value = _cards.Count(card => card.IsNew);

    static Node BuildDay(DailyBonusDay day, bool isToday)
    {
        Node look = day.IsClaimed ? Icon("check", 40, Palette.OnGold) : Line($"{day.Index + 1}", Styles.Small.Centered().In(Palette.White)).Fill();
        var surface = day.IsClaimed ? Surfaces.Gold : isToday ? Surfaces.Violet : Surfaces.Well;
        return Stack(look).Size(68, 68).On(surface.Rounded.Flat with { Shadow = default });
    }
}
