using Velkor.Engine.Reactive;
using Velkor.Engine.Timing;

namespace Velkor.Framework.Console;

/// <summary>A console for developers. Each line sets a variable while the game runs, such as <c>command Language English</c>.</summary>
public static class DeveloperConsole
{
    static readonly Dictionary<string, ObservableValue<string>> Variables = [];

    /// <summary>The variable for commands. Each feature subscribes to it and handles its own commands.</summary>
    public static ObservableValue<string> Command { get; } = AddVariable("command");

    public static ObservableValue<string> AddVariable(string name) => Variables[name] = new ObservableValue<string>("");

    /// <summary>Reads lines in the background until the input ends, and runs them on the main thread.</summary>
    public static void Listen(TextReader input)
    {
        new Thread(Read) { IsBackground = true }.Start();

        void Read()
        {
            while (input.ReadLine() is { } line) MainThread.Post(() => Run(line));
        }
    }

    /// <summary>
    /// Sets the variable named by the first word to the rest of the line. Subscribers are notified even if the value is the same.
    /// </summary>
    public static void Run(string line)
    {
        var words = line.Split(' ', 2);
        if (Variables.TryGetValue(words[0], out var variable)) variable.SetAndNotify(words.ElementAtOrDefault(1) ?? "");
        else Log.Error($"There is no variable named {words[0]}; there are: {string.Join(", ", Variables.Keys)}");
    }
}
