using Newtonsoft.Json;
using Velkor.Engine.Logging;
using Velkor.Engine.Storage;

namespace Velkor.Engine.Platform;

/// <summary>
/// The GPS position of the device. A desktop has none, so location.json in the data folder holds the position and the permission to use it.
/// It stands in for a phone's location settings.
/// </summary>
public sealed class LocationService
{
    static string SettingsFile => Path.Combine(App.Storage.Root, "location.json");

    /// <summary>True if the player allows the game to know the position.</summary>
    public bool IsAllowed => Read().IsAllowed;

    public LocationStatus Status { get; private set; }

    public LocationFix LastFix =>
        Read() is { Latitude: { } latitude, Longitude: { } longitude } ? new(latitude, longitude, App.Clock.UtcNow.ToUnixTimeMilliseconds() / 1000.0) : default;

    /// <summary>Starts to determine the position; the status stays Initializing if there is none.</summary>
    public void Start() => Status = LastFix == default ? LocationStatus.Initializing : LocationStatus.Running;

    public void Stop() => Status = LocationStatus.Stopped;

    /// <summary>Opens the settings file, so that the player can change it.</summary>
    public void OpenSettings()
    {
        if (!File.Exists(SettingsFile)) AtomicFile.Write(SettingsFile, JsonConvert.SerializeObject(new Settings(), Formatting.Indented));
        App.Device.OpenUrl(new Uri(SettingsFile).AbsoluteUri);
    }

    static Settings Read()
    {
        if (!File.Exists(SettingsFile)) return new();
        try
        {
            return JsonConvert.DeserializeObject<Settings>(File.ReadAllText(SettingsFile)) ?? new();
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{SettingsFile} can't be read, so nobody may know the position: {error.Message}");
            return new() { IsAllowed = false };
        }
    }

    // The default position is São Paulo.
    sealed record Settings
    {
        public bool IsAllowed { get; init; } = true;
        public float? Latitude { get; init; } = -23.55f;
        public float? Longitude { get; init; } = -46.63f;
    }
}
