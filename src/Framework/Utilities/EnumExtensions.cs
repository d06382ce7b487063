using System.Text.Json;

namespace Velkor.Framework.Utilities;

public static class EnumExtensions
{
    /// <summary>The member's name as servers and analysts read it.</summary>
    public static string Lower(this Enum value) => JsonNamingPolicy.SnakeCaseLower.ConvertName($"{value}");
}
