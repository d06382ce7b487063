namespace Velkor.Zentrix.Notifications;

public enum NotificationsPermission
{
    NotDetermined = 0,
    Denied = 1,
    Allowed = 2,
}
