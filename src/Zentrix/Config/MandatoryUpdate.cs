using System.Globalization;
using Velkor.Engine.Platform;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Config;

/// <summary>Stops the player of a version that the server no longer accepts: its screen leads to the store and nowhere else.</summary>
public sealed class MandatoryUpdate : BaseDisposable
{
    const double MinutesBetweenChecks = 3;
    static readonly char[] _rawVersionSplitters = ['.', ',', '/'];

    readonly Shell _shell;

    public MandatoryUpdate(Shell shell)
    {
        _shell = shell;
        Own(new UpdateTimer(MinutesBetweenChecks * 60, shell.IsInMenu, CheckAgainAsync));
    }

    /// <summary>There is no way back into the game but an update.</summary>
    public bool IsRequired { get; private set; }

    /// <summary>Ends the game below the screen.</summary>
    public required Action VersionOutdated { get; init; }

    /// <summary>At a start, versions below the soft minimum have to be updated too.</summary>
    public async Task CheckAtStartAsync()
    {
        var minimum = await GetMinimumAsync();
        Check(minimum.Soft, minimum.Hard);
    }

    async Task CheckAgainAsync()
    {
        var minimum = await Keep(GetMinimumAsync());
        // A game may have begun meanwhile. It is played to its end, and there will be another check.
        if (_shell.IsInMenu.Value) Check(minimum.Hard);
    }

    void Check(params ReadOnlySpan<string> minimums)
    {
        if (IsRequired) return;
        var version = Read(new AppMetadata().Version);
        foreach (var minimum in minimums) IsRequired |= version.CompareTo(Read(minimum)) < 0;
        if (!IsRequired) return;
        _shell.Open(new MandatoryUpdateScreen(_shell.Network));
        VersionOutdated();
    }

    async Task<ProvisionConfigPlatformResponse> GetMinimumAsync()
    {
        var versions = (await _shell.Server.AskOpenlyAsync<ProvisionConfigGetResponseData>("config/provision")).MinVersion;
        return App.Device.Kind switch
        {
            DeviceKind.IPhone => versions.Ios,
            DeviceKind.Android => versions.Android,
            _ => new("0.0", "0.0"),
        };
    }

    static (int Major, int Minor, int Patch) Read(string text)
    {
        var pieces = text.Split(_rawVersionSplitters);
        return (Piece(0), Piece(1), Piece(2));

        int Piece(int index)
        {
            var digits = (pieces.ElementAtOrDefault(index) ?? "").Where(char.IsAsciiDigit);
            return int.TryParse(string.Concat(digits), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
        }
    }
}
