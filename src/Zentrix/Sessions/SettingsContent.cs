using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Onboarding.MiniTutor;

namespace Velkor.Zentrix.Sessions;

public sealed class SettingsContent
{
    public required NetworkSettings NetworkSettings { get; init; }

    public AdvertisementSettings AdvertisementSettings { get; init; } = new();

    public RemoteConfigSettings RemoteConfigSettings { get; init; } = new();

    public ExternalLinksSettings ExternalLinksSettings { get; init; } = new();

    public IReadOnlyList<MiniTutorPreset> MiniTutorPresets { get; init; } = [MiniTutorPreset.Blocks];
}
