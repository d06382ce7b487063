namespace Velkor.Zentrix.Analytics.Services;

public enum DependencyStatus
{
    Available,
    Unavailable,
}
