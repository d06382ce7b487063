using Velkor.Zentrix.Account;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests;

/// <summary>Example screens that belong to no single feature.</summary>
static class Examples
{
    static InternalErrorScreen Error() => new(canLeave: true);

    static MandatoryUpdateScreen Update(TestSession test) => new(test.Services.Network);

    static BlockedAccountScreen Blocked() => new("https://zentrix.game/help");
}
