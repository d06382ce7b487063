namespace Velkor.Zentrix.Location;

public enum LocationCheckStatus
{
    GEO_ACCESS_DENIED = 0,
    BLOCKED = 1,
    ALLOWED = 2,
}
