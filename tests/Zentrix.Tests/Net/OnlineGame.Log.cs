namespace Zentrix.Tests.Net;

// This part of the class needs xUnit. The benchmarks compile only the other part.
public sealed partial class OnlineGame
{
    readonly ITestOutputHelper? _output = TestContext.Current.TestOutputHelper;

    /// <summary>Prints the server's log if the test fails.</summary>
    partial void WriteLog(string line) => _output?.WriteLine(line);
}
