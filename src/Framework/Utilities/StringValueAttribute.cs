namespace Velkor.Framework.Utilities;

/// <summary>The text that represents an enum member outside the program.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StringValueAttribute(string value) : Attribute
{
    public string Value { get; } = value;
}
