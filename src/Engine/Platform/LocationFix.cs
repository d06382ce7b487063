namespace Velkor.Engine.Platform;

/// <summary>Where the device was, and when in seconds since 1970.</summary>
public readonly record struct LocationFix(float Latitude, float Longitude, double Timestamp);
