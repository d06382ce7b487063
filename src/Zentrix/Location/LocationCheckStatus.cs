namespace Velkor.Zentrix.Location;

public enum LocationCheckStatus
{
    GeoAccessDenied = 0,
    Blocked = 1,
    Allowed = 2,
}
