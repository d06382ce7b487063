using Velkor.Zentrix.Net;

namespace Zentrix.Tests.Config;

static class RunningVersion
{
    /// <summary>Replaces {0}, {1} and {2} with the parts of the running version, and {3} with the next patch number.</summary>
    public static string In(string text)
    {
        var version = Version.Parse(new AppMetadata().Version);
        return string.Format(text, version.Major, version.Minor, version.Build, version.Build + 1);
    }
}
