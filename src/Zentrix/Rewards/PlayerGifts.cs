using Velkor.Framework.Utilities;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net.Json;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Rewards;

/// <summary>The repeatable gifts: one is free, the other requires ads.</summary>
public sealed class PlayerGifts : BaseDisposable
{
    readonly Session _session;
    readonly PlayerProgress _progress;
    readonly RewardFlights _flights;
    readonly AdSequenceRunner _ads;
    readonly PollingTimer _updates;

    public PlayerGifts(Session session, PlayerProgress progress, RewardFlights flights, AdSequenceRunner ads)
    {
        (_session, _progress, _flights, _ads) = (session, progress, flights, ads);
        // Without an interval, the timer only updates on demand, and retries failed updates.
        _updates = Own(new PollingTimer(double.PositiveInfinity, session.IsInMenu, LoadAsync));
    }

    /// <summary>All known gifts, in display order. The server decides which of them are offered.</summary>
    public IReadOnlyList<Gift> All { get; } =
    [
        new("daily_gift", "Daily Gift") { Picture = "gift-box", Term = "Gifts.Daily", Action = ("Gifts.Claim", "gift") },
        new("ads_gift", "Ads Gift") { Picture = "video", Term = "Gifts.Video", Action = ("Gifts.Watch", "ad") },
    ];

    public async Task LoadAsync()
    {
        var response = await WhileAlive(_session.Server.RequestAsync<GiftResponseData[]>("gifts/list"));
        foreach (var row in response)
            if (row.Enabled && All.All(gift => gift.Id != row.Id)) Log.Error($"Gift with id=\"{row.Id}\" not supported!");
        foreach (var gift in All)
        {
            var row = response.LastOrDefault(row => row.Id == gift.Id && row.Enabled);
            gift.Offer.Value = row is null ? null : RewardReader.TryRead($"\"{gift.Name}\"", () => Read(row));
        }
    }

    /// <summary>Shows the gift's ads, if any, then claims it. Completes when the rewards have arrived.</summary>
    /// <param name="from">The gift's picture, where the animation starts.</param>
    public async Task ClaimAsync(Gift gift, Node from)
    {
        if (gift.Offer.Value is not { } offer || !await WatchAsync(gift, offer)) return;
        var rewards = await _progress.ClaimAsync(new("gifts/claim", new() { Source = gift.Id })
        {
            Request = new { gift_id = gift.Id },
            MarkClaimed = _ => gift.Offer.Value = offer with { NextClaim = App.Clock.UtcNow + offer.Cooldown },
            Reload = _updates.UpdateAsync,
            FindRewards = () => gift.Offer.Value?.NextClaim > offer.NextClaim ? offer.Rewards : [],
        });
        await _flights.FlyAsync(rewards, [from]);
    }

    protected override void OnDispose()
    {
        foreach (var gift in All) gift.Offer.Dispose();
    }

    async Task<bool> WatchAsync(Gift gift, GiftOffer offer)
    {
        if (offer.Ads == 0 || gift.AdsWatchedFor == offer.NextClaim) return true;
        if (offer.AdKind is not (AdType.Interstitial or AdType.Rewarded))
        {
            Log.Error($"Ads type for AdsGift with type=\"{offer.AdKind.ToSnakeCase()}\" unsupported!");
            return false;
        }
        if (await _ads.WatchAsync(new("gift", offer.AdKind, offer.Ads, RetryAllowed: false), "ads_gift") < offer.Ads) return false;
        gift.AdsWatchedFor = offer.NextClaim;
        return true;
    }

    static GiftOffer? Read(GiftResponseData response)
    {
        if (response.Rewards is not { Length: > 0 } rewards) return null;
        if (JsonConverter.DeserializeFromJson<GiftConfigResponseData>($"{response.Config}", JsonSettings.SnakeCaseSerializerSettings) is not { } config) return null;
        return new(
            [.. rewards.Select(RewardItem.Read)], DateTimeOffset.FromUnixTimeSeconds(config.NextClaimDate),
            TimeSpan.FromSeconds(config.CooldownInSeconds), config.AdsCount, GlobalConfigReader.ReadAdType(config.AdsPlacement));
    }
}
