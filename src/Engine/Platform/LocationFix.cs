namespace Velkor.Engine.Platform;

/// <summary>A position of the device, with its Unix timestamp in seconds.</summary>
public readonly record struct LocationFix(float Latitude, float Longitude, double Timestamp);
