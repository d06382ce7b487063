using System.Reflection;

namespace Velkor.Framework.Utilities;

public static class StringValueEnum
{
    /// <summary>The member's <see cref="StringValueAttribute"/>, or null if it has none.</summary>
    public static string? GetStringValue(this Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<StringValueAttribute>()?.Value;
}
