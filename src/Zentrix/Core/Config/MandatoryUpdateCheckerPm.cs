/*
 * Decides whether the running version is too old and reports the verdict through
 * mandatoryUpdateChecked. Check runs on two paths: when the configuration cell notifies, if
 * continuous checks are allowed, and on request, which also answers the callback. The paths share
 * _versionCheckType: a request sets INIT, a completed check sets IN_APP, and the soft minimum
 * counts only under INIT.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Velkor.Engine.Platform;
using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Core.Config;

/// <summary>Compares the running version with those that the server accepts.</summary>
public sealed class MandatoryUpdateCheckerPm : BaseDisposable
{
    /// <summary>
    /// Matches everything but digits and the splitters, so "1.4.2-beta" becomes "1.4.2".
    /// </summary>
    const string _pattern = "[^0-9.,/]";
    static readonly char[] _rawVersionSplitters = ['.', ',', '/'];

    readonly Ctx _ctx;
    VersionCheckType _versionCheckType = VersionCheckType.INIT;

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<ProvisionConfiguration?> provisionConfiguration { get; init; }

        /// <summary>Whether each new configuration is checked, and not only the one that somebody asks about.</summary>
        public required ReadOnlyObservableValue<bool> continuousUpdateCheckAllowed { get; init; }

        /// <summary>The callback learns whether the player has to update.</summary>
        public required IReadOnlyReactiveEvent<Action<bool>?> onMandatoryUpdateCheckRequest { get; init; }

        public required ReactiveEvent<VersionCheckData> mandatoryUpdateChecked { get; init; }
    }

    readonly record struct Version(int major, int minor, int patch)
    {
        /// <summary>
        /// Tuples compare from left to right as numbers: 1.9.9 is older than 1.10.0, and an equal
        /// version isn't older.
        /// </summary>
        public bool IsOlderThan(Version other) => (major, minor, patch).CompareTo((other.major, other.minor, other.patch)) < 0;
    }

    public MandatoryUpdateCheckerPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.provisionConfiguration.Subscribe(_ =>
        {
            if (ctx.continuousUpdateCheckAllowed.Value) Check();
        }));
        AddUnsafe(ctx.onMandatoryUpdateCheckRequest.Subscribe(callback =>
        {
            // A request counts as a start, so the soft minimum applies again even after earlier
            // checks.
            _versionCheckType = VersionCheckType.INIT;
            callback?.Invoke(Check());
        }));
    }

    bool Check()
    {
        // The check at start-up is then made up for when the first configuration comes.
        if (_ctx.provisionConfiguration.Value is not { } configuration) return false;

        // Kept in a local so that the verdict and the event use the same type.
        var type = _versionCheckType;
        var platform = ForThisPlatform(configuration);
        // The hard minimum counts in both types, the soft one only at start-up. With hard 1.2,
        // soft 1.5 and version 1.3.0, INIT requires an update and IN_APP doesn't.
        var isRequired = IsUpdateRequired(platform.minHardVersion) || type == VersionCheckType.INIT && IsUpdateRequired(platform.minSoftVersion);
        _ctx.mandatoryUpdateChecked.Notify(new(isRequired, type));
        // A check without a configuration returns before this line, so INIT is left for the next
        // one.
        _versionCheckType = VersionCheckType.IN_APP;
        return isRequired;
    }

    /// <summary>
    /// Other devices get 0.0; no parsed version is older than that, so they never have to update.
    /// </summary>
    static PlatformConfiguration ForThisPlatform(ProvisionConfiguration configuration) => App.Device.Kind switch
    {
        DeviceKind.IPhone => configuration.iOSConfiguration,
        DeviceKind.Android => configuration.androidConfiguration,
        _ => new("0.0", "0.0"),
    };

    static bool IsUpdateRequired(string minimum) => ParseRawVersion(new AppMetadata().Version).IsOlderThan(ParseRawVersion(minimum));

    static Version ParseRawVersion(string text)
    {
        var pieces = Regex.Replace(text, _pattern, "").Split(_rawVersionSplitters);
        return new(Piece(0), Piece(1), Piece(2));

        // A missing, empty or overflowing piece counts as 0, so "2.1" gives 2.1.0. A fourth piece
        // is ignored.
        int Piece(int index) => int.TryParse(pieces.ElementAtOrDefault(index), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
