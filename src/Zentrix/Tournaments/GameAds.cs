using Velkor.Framework.Utilities;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The ads that a free entry requires: before the game, and before its score is submitted.</summary>
sealed class GameAds(Session session, Configuration configuration, AdSequenceRunner ads)
{
    /// <summary>Whether free games currently require no ads.</summary>
    public bool AreSkipped { get; set; }

    /// <summary>Whether free entries are offered. The ad type Banner in the player's configuration turns them off.</summary>
    public bool AreFreeEntriesOpen => configuration.Ads.BeforeGame.Type != AdType.Banner;

    /// <summary>Whether the submit button of a game shows that ads are required.</summary>
    public bool AreVisible => configuration.Global.Value!.AbGroupsConfiguration.DefaultTournamentGroupConfig.IsAdsTournamentsVisible;

    /// <summary>
    /// Whether ads are required before a free game. They aren't for the first game of a type, nor while the player has no-ads items.
    /// </summary>
    public bool AreRequiredBefore(GameData game) =>
        session.Player.Inventory.AdFreeEntries.Value == 0 && AreRequired(configuration.Ads.BeforeGame, game);

    /// <summary>
    /// Whether ads are required before a free game's score is submitted. False if the configured ad type isn't supported.
    /// </summary>
    public bool AreRequiredAfter(GameData game) => AreRequired(configuration.Ads.AfterGame, game) && CanShow(configuration.Ads.AfterGame, "after_game");

    /// <summary>Returns true if the player has watched all ads.</summary>
    public Task<bool> WatchBeforeGameAsync() =>
        WatchAsync(configuration.Ads.BeforeGame, "before_game", "free_tournament", retryAllowed: false);

    /// <inheritdoc cref="WatchBeforeGameAsync"/>
    public Task<bool> WatchAfterGameAsync() => WatchAsync(configuration.Ads.AfterGame, "after_game", null, retryAllowed: true);

    async Task<bool> WatchAsync(AdPlacementConfig placement, string place, string? sourceType, bool retryAllowed) =>
        CanShow(placement, place)
        && await ads.WatchAsync(new(sourceType, placement.Type, placement.Count, retryAllowed), $"tournament_{place}") >= placement.Count;

    static bool CanShow(AdPlacementConfig placement, string place)
    {
        if (placement.Type is AdType.Interstitial or AdType.Rewarded) return true;
        Log.Error($"Ads config {place} with type=\"{placement.Type.ToSnakeCase()}\" unsupported!");
        return false;
    }

    /// <summary>The first game of each type is a tutorial and requires no ads.</summary>
    bool AreRequired(AdPlacementConfig placement, GameData game) =>
        !AreSkipped && placement.Count > 0 && session.HasCompletedTutorial(game) && session.Player.GamesCount.Value >= placement.GamesCount;
}
