namespace Velkor.Zentrix.Location;

public enum LocationCheckType
{
    /// <summary>The server looks where the device's network address belongs.</summary>
    BY_IP = 0,

    /// <summary>The device says where it is, if the player lets it.</summary>
    BY_IP_WITH_GEO = 1,
}
