namespace Velkor.Zentrix.Core.Config;

public readonly record struct VersionCheckData(bool updateRequired, VersionCheckType type);

public enum VersionCheckType
{
    /// <summary>At start-up.</summary>
    INIT = 0,

    /// <summary>While the player uses the program.</summary>
    IN_APP = 1,
}
