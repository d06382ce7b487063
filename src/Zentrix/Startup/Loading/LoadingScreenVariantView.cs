namespace Velkor.Zentrix.Startup.Loading;

/// <summary>One look of the loading screen.</summary>
public sealed class LoadingScreenVariantView : Component
{
    public float FadeAnimationDuration { get; init; } = 0.225f;

    /// <summary>How long it stays fully visible at least.</summary>
    public float BeforeFadeOutDelaySeconds { get; init; } = 0.6f;
}
