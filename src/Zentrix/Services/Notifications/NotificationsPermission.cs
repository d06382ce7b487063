/*
 * Gives the player's answer on notifications, with NotDetermined as the default value.
 */
namespace Velkor.Zentrix.Services.Notifications;

public enum NotificationsPermission
{
    NotDetermined = 0,
    Denied = 1,
    Allowed = 2,
}
