/*
 * Tells what the dependency check of this namespace's IFirebase found.
 */
namespace Velkor.Zentrix.Sessions.Analytics.Services;

public enum DependencyStatus
{
    Available,
    Unavailable,
}
