namespace Velkor.Zentrix.Games.Host;

/// <summary>What a request asks of the host's screens: whether the result is handed in for an advertisement.</summary>
public readonly record struct GameScreensContext(bool gameSubmitButtonWithAds);
