namespace Velkor.Zentrix.Core.Profile;

/// <summary>What a link asks for: zentrix://open?screen=main has the target "open" and one argument.</summary>
public readonly record struct StartupSettings
{
    public required string absoluteUrl { get; init; }

    /// <summary>Null without a link.</summary>
    public required string? targetPath { get; init; }

    public required IReadOnlyDictionary<string, string> arguments { get; init; }
    public required AbsoluteUrlSourceType sourceType { get; init; }
}
