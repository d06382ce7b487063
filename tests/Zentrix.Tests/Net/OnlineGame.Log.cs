namespace Zentrix.Tests.Net;

// In a file of its own, because the benchmarks use the rest of the class without xUnit.
public sealed partial class OnlineGame
{
    readonly ITestOutputHelper? _output = TestContext.Current.TestOutputHelper;

    /// <summary>Prints the server's log if the test fails.</summary>
    partial void WriteLog(string line) => _output?.WriteLine(line);
}
