namespace Velkor.Zentrix.Core.Data;

/// <summary>The server that everything is asked of, and the stores' pages.</summary>
public sealed class NetworkSettings
{
    /// <summary>Ends with "/".</summary>
    public required string ApiHost { get; init; }

    public string googlePlayLink { get; init; } = "https://zentrix.game/android";
    public string googlePlayReviewLink { get; init; } = "https://zentrix.game/android/review";
    public string appStoreLink { get; init; } = "https://zentrix.game/ios";
    public string appStoreReviewLink { get; init; } = "https://zentrix.game/ios/review";

    public string ProfileApiHost => ApiHost;
    public string TournamentApiHost => ApiHost;
    public string GeolocationApiHost => ApiHost;
}
