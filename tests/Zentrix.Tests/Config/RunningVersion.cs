using Velkor.Zentrix.Net;

namespace Zentrix.Tests.Config;

static class RunningVersion
{
    /// <summary>Puts the pieces of the running version in place of {0}, {1} and {2}; {3} is its next patch.</summary>
    public static string In(string text)
    {
        var version = Version.Parse(new AppMetadata().Version);
        return string.Format(text, version.Major, version.Minor, version.Build, version.Build + 1);
    }
}
