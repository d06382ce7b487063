namespace Velkor.Zentrix.Core.Profile;

public enum AbsoluteUrlSourceType
{
    /// <summary>A link from outside: it started the program or brought it back.</summary>
    STARTUP = 0,

    /// <summary>A link that the program made itself.</summary>
    INTERNAL = 1,
}
