namespace Velkor.Framework.Utilities;

/// <summary>The text that stands for a member of an enumeration outside the program.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StringValueAttribute(string value) : Attribute
{
    public string Value { get; } = value;
}
