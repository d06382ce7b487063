using Newtonsoft.Json;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Rewards;

/// <summary>The gifts that the player can have again and again: one for coming, one for watching advertisements.</summary>
public sealed class PlayerGifts(Session session, RewardFlights flights, ZentrixAdvertisementService advertisements) : BaseDisposable
{
    UpdateTimer? _updates;

    /// <summary>In the order in which the player sees them. This is the one list of them.</summary>
    public IReadOnlyList<Gift> All { get; } =
    [
        new("daily_gift", "Daily Gift") { Picture = "gift-box", Term = "Gifts.Daily", Action = ("Gifts.Claim", "gift") },
        new("ads_gift", "Ads Gift") { Picture = "video", Term = "Gifts.Video", Action = ("Gifts.Watch", "ad") },
    ];

    public async Task LoadAsync()
    {
        await UpdateAsync();
        // None comes by itself, but one that fails is tried again.
        _updates ??= AddUnsafe(new UpdateTimer(double.PositiveInfinity, session.IsInMenu, UpdateAsync));
    }

    /// <summary>Claims a gift, after its advertisements, and ends when it has arrived. After a refusal the server says anew how things stand.</summary>
    /// <param name="gift">Which one.</param>
    /// <param name="from">Where it is shown.</param>
    public async Task ClaimAsync(Gift gift, Node from)
    {
        if (gift.Offer.Value is not { } offer || !await WatchAsync(gift, offer)) return;
        var claim = gift.Claim = gift.Claim.For(offer.NextClaim);
        GiftClaimResponseData? answer;
        using (session.BlockInput())
            answer = await session.AskAsync(() => session.Server.AskAsync<GiftClaimResponseData>("gifts/claim", new { gift_id = gift.Id }, claim));
        // An old answer doesn't tell since when the gift is claimed.
        if (answer is null || claim.IsRepeated) _updates?.Update();
        if (answer is null) return;
        gift.Offer.Value = offer with { NextClaim = App.Clock.UtcNow.AddSeconds(offer.Cooldown) };
        await flights.ReceiveAsync(answer.balance, claim, offer.Rewards, [from], gift.Id);
    }

    protected override void OnDispose()
    {
        foreach (var gift in All) gift.Offer.Dispose();
    }

    async Task<bool> WatchAsync(Gift gift, GiftOffer offer)
    {
        if (offer.Ads == 0 || gift.Watched == offer.NextClaim) return true;
        if (offer.AdKind is not (AdPlacementType.interstitial or AdPlacementType.rewarded))
        {
            Debug.LogError($"Ads type for AdsGift with type=\"{offer.AdKind}\" unsupported!");
            return false;
        }
        var kind = offer.AdKind == AdPlacementType.rewarded ? AdvertisementType.REWARDED : AdvertisementType.INTERSTITIAL;
        if (await advertisements.ShowMultipleAdsAsync(new("gift", kind, offer.Ads, retryAllowed: false), "ads_gift") < offer.Ads) return false;
        gift.Watched = offer.NextClaim;
        return true;
    }

    async Task UpdateAsync()
    {
        var answer = await Keep(session.Server.AskAsync<GiftResponseData[]>("gifts/list"));
        foreach (var row in answer)
            if (row.enabled && All.All(gift => gift.Id != row.id)) Debug.LogError($"Gift with id=\"{row.id}\" not supported!");
        foreach (var gift in All)
        {
            var row = answer.LastOrDefault(row => row.id == gift.Id && row.enabled);
            // The list counts what was claimed without an answer, so the next claim is another one.
            gift.Claim = new();
            gift.Offer.Value = row is null ? null : OfferReading.TryRead($"\"{gift.Name}\"", () => Read(row));
        }
    }

    static GiftOffer? Read(GiftResponseData answer)
    {
        if (answer.rewards is not { Length: > 0 } rewards) return null;
        if (JsonConvert.DeserializeObject<GiftConfigResponseData>($"{answer.config}") is not { } config) return null;
        return new(
            [.. rewards.Select(RewardItem.Read)], DateTimeOffset.FromUnixTimeSeconds(config.next_claim_date), config.cooldown_in_seconds,
            config.ads_count, Enum.TryParse<AdPlacementType>(config.ads_placement, out var kind) ? kind : AdPlacementType.empty);
    }
}
