namespace Velkor.Extras.Console;

public static class ConsoleCommandsExtensions
{
    /// <summary>True for "fps true" and "fps false".</summary>
    public static bool IsShowFpsCommand(this string command, out bool state)
    {
        state = false;
        return command.Split(' ') is ["fps", var value] && bool.TryParse(value, out state);
    }
}
