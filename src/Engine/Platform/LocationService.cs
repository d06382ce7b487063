using Newtonsoft.Json;
using Velkor.Engine.Logging;
using Velkor.Engine.Storage;

namespace Velkor.Engine.Platform;

/// <summary>
/// Tells where the device is. A desktop doesn't know, so a file in the data folder says it, and whether the game may be
/// told; it stands for the page in a phone's settings.
/// </summary>
public sealed class LocationService
{
    static string SettingsFile => Path.Combine(App.Storage.Root, "location.json");

    /// <summary>The player lets the game know.</summary>
    public bool IsAllowed => Read().IsAllowed;

    public LocationStatus Status { get; private set; }

    public LocationFix LastFix =>
        Read() is { Latitude: { } latitude, Longitude: { } longitude } ? new(latitude, longitude, App.Clock.UtcNow.ToUnixTimeMilliseconds() / 1000.0) : default;

    /// <summary>Begins to look for the position. Where there is none it goes on looking.</summary>
    public void Start() => Status = LastFix == default ? LocationStatus.Initializing : LocationStatus.Running;

    public void Stop() => Status = LocationStatus.Stopped;

    /// <summary>Shows the player the settings, to be changed.</summary>
    public void OpenSettings()
    {
        if (!File.Exists(SettingsFile)) WholeFile.Write(SettingsFile, JsonConvert.SerializeObject(new Settings(), Formatting.Indented));
        App.Device.OpenAddress(new Uri(SettingsFile).AbsoluteUri);
    }

    static Settings Read()
    {
        if (!File.Exists(SettingsFile)) return new();
        try
        {
            return JsonConvert.DeserializeObject<Settings>(File.ReadAllText(SettingsFile)) ?? new();
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{SettingsFile} can't be read, so nobody may know the position: {e.Message}");
            return new() { IsAllowed = false };
        }
    }

    // Until somebody changes it, the device is in São Paulo.
    sealed record Settings
    {
        public bool IsAllowed { get; init; } = true;
        public float? Latitude { get; init; } = -23.55f;
        public float? Longitude { get; init; } = -46.63f;
    }
}
