using Velkor.Engine.Reactive;

namespace Velkor.Framework.Console;

public static class ConsoleVariablesData
{
    /// <summary>What is set here reaches every feature that has commands.</summary>
    public static ObservableValue<string> Command { get; } = DeveloperConsole.AddVariable("command");
}
