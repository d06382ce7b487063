using System.Globalization;
using Velkor.Engine.Platform;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Config;

/// <summary>Forces the player to update if the server no longer supports this version.</summary>
public sealed class MandatoryUpdate : BaseDisposable
{
    const double MinutesBetweenChecks = 3;
    static readonly char[] VersionSeparators = ['.', ',', '/'];

    readonly AppServices _services;

    public MandatoryUpdate(AppServices services)
    {
        _services = services;
        Own(new PollingTimer(MinutesBetweenChecks * 60, services.IsInMenu, CheckAgainAsync));
    }

    /// <summary>Once true, it stays true until the program is updated.</summary>
    public bool IsRequired { get; private set; }

    /// <summary>Called when the update screen opens, to end the session below it.</summary>
    public required Action VersionOutdated { get; init; }

    /// <summary>Checks the version at startup, when the soft minimum applies too.</summary>
    public async Task CheckAtStartAsync()
    {
        var minimum = await GetMinimumAsync();
        Check(minimum.Soft, minimum.Hard);
    }

    async Task CheckAgainAsync()
    {
        var minimum = await WhileAlive(GetMinimumAsync());
        // Don't interrupt a game that began during the request; there will be another check.
        if (_services.IsInMenu.Value) Check(minimum.Hard);
    }

    void Check(params ReadOnlySpan<string> minimums)
    {
        if (IsRequired) return;
        var version = ParseVersion(new AppMetadata().Version);
        foreach (var minimum in minimums) IsRequired |= version.CompareTo(ParseVersion(minimum)) < 0;
        if (!IsRequired) return;
        _services.Open(new MandatoryUpdateScreen(_services.Network));
        VersionOutdated();
    }

    async Task<ProvisionConfigPlatformResponse> GetMinimumAsync()
    {
        var versions = (await _services.Server.RequestAnonymouslyAsync<ProvisionConfigGetResponseData>("config/provision")).MinVersion;
        return App.Device.Kind switch
        {
            DeviceKind.IPhone => versions.Ios,
            DeviceKind.Android => versions.Android,
            _ => new("0.0", "0.0"),
        };
    }

    static (int Major, int Minor, int Patch) ParseVersion(string text)
    {
        var parts = text.Split(VersionSeparators);
        return (Part(0), Part(1), Part(2));

        int Part(int index)
        {
            var digits = (parts.ElementAtOrDefault(index) ?? "").Where(char.IsAsciiDigit);
            return int.TryParse(string.Concat(digits), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
        }
    }
}
