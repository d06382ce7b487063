using Velkor.Framework.Utilities;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Tournaments;

/// <summary>What a free entry costs: advertisements before the game, and after it before the score counts.</summary>
sealed class GameAdvertisements(Session session, Configuration configuration, AdRows advertisements)
{
    /// <summary>Free entries cost nothing for now.</summary>
    public bool AreSkipped { get; set; }

    /// <summary>False for players whose settings have no free entries.</summary>
    public bool AreFreeEntriesOpen => configuration.Ads.BeforeGame.Type != AdvertisementType.Banner;

    /// <summary>The game says that its score is handed in for an advertisement.</summary>
    public bool AreVisible => configuration.Global.Value!.AbGroupsConfiguration.DefaultTournamentGroupConfig.IsAdsTournamentsVisible;

    /// <summary>Whether a free entry begins with a video. The first game of a kind doesn't, nor do those that take a no-ads item.</summary>
    public bool AreOwedBefore(GameData game) =>
        session.Player.Inventory.NoAds.Value == 0 && session.HasLearned(game) && Count(configuration.Ads.BeforeGame) > 0;

    /// <summary>Whether a score counts only after advertisements. None is owed that nobody can show.</summary>
    public bool AreOwedAfterGame() => Count(configuration.Ads.AfterGame) > 0 && CanShow(configuration.Ads.AfterGame, "after_game");

    /// <summary>False when the player doesn't watch them all.</summary>
    public Task<bool> WatchBeforeGameAsync() =>
        WatchAsync(configuration.Ads.BeforeGame, "before_game", "free_tournament", retryAllowed: false);

    /// <inheritdoc cref="WatchBeforeGameAsync"/>
    public Task<bool> WatchAfterGameAsync() => WatchAsync(configuration.Ads.AfterGame, "after_game", null, retryAllowed: true);

    async Task<bool> WatchAsync(AdPlacementConfig placement, string place, string? sourceType, bool retryAllowed)
    {
        var count = Count(placement);
        if (count == 0) return true;
        if (!CanShow(placement, place)) return false;
        return await advertisements.WatchAsync(new(sourceType, placement.Type, count, retryAllowed), $"tournament_{place}") >= count;
    }

    static bool CanShow(AdPlacementConfig placement, string place)
    {
        if (placement.Type is AdvertisementType.Interstitial or AdvertisementType.Rewarded) return true;
        Log.Error($"Ads config {place} with type=\"{placement.Type.Lower()}\" unsupported!");
        return false;
    }

    uint Count(AdPlacementConfig placement) =>
        AreSkipped || session.Player.GamesCount.Value < placement.GamesCount ? 0 : placement.Count;
}
