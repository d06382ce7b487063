/*
 * Tells whether a dependency is available; Available is also the default value.
 */
namespace Velkor.Zentrix.Services.Analytics.Firebase;

public enum DependencyStatus
{
    Available,
    Unavailable,
}
