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
        session.Player.Inventory.NoAds.Value == 0 && AreOwed(configuration.Ads.BeforeGame, game);

    /// <summary>Whether a free game's score counts only after advertisements. None is owed that nobody can show.</summary>
    public bool AreOwedAfter(GameData game) => AreOwed(configuration.Ads.AfterGame, game) && CanShow(configuration.Ads.AfterGame, "after_game");

    /// <summary>False when the player doesn't watch them all.</summary>
    public Task<bool> WatchBeforeGameAsync() =>
        WatchAsync(configuration.Ads.BeforeGame, "before_game", "free_tournament", retryAllowed: false);

    /// <inheritdoc cref="WatchBeforeGameAsync"/>
    public Task<bool> WatchAfterGameAsync() => WatchAsync(configuration.Ads.AfterGame, "after_game", null, retryAllowed: true);

    async Task<bool> WatchAsync(AdPlacementConfig placement, string place, string? sourceType, bool retryAllowed) =>
        CanShow(placement, place)
        && await advertisements.WatchAsync(new(sourceType, placement.Type, placement.Count, retryAllowed), $"tournament_{place}") >= placement.Count;

    static bool CanShow(AdPlacementConfig placement, string place)
    {
        if (placement.Type is AdvertisementType.Interstitial or AdvertisementType.Rewarded) return true;
        Log.Error($"Ads config {place} with type=\"{placement.Type.Lower()}\" unsupported!");
        return false;
    }

    /// <summary>The first game of a kind teaches the player, and costs none.</summary>
    bool AreOwed(AdPlacementConfig placement, GameData game) =>
        !AreSkipped && placement.Count > 0 && session.HasLearned(game) && session.Player.GamesCount.Value >= placement.GamesCount;
}
