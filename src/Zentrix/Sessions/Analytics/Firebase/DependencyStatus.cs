/*
 * Tells FirebaseEntity whether it may start Firebase: only Available lets it.
 */
namespace Velkor.Zentrix.Sessions.Analytics.Firebase;

public enum DependencyStatus
{
    Available,
    Unavailable,
}
