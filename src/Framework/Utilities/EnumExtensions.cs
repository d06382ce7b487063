using System.Text.Json;

namespace Velkor.Framework.Utilities;

public static class EnumExtensions
{
    /// <summary>The member's name in snake_case, as servers and analytics use it.</summary>
    public static string ToSnakeCase(this Enum value) => JsonNamingPolicy.SnakeCaseLower.ConvertName($"{value}");
}
