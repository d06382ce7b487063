namespace Velkor.Zentrix.Look;

/// <summary>The distances between elements, from closely related to unrelated ones.</summary>
public static class Spacing
{
    public const float Tiny = 8;
    public const float Small = 16;
    public const float Medium = 32;
    public const float Large = 48;
    public const float Huge = 72;

    /// <summary>The margin at the left and right edge of every screen.</summary>
    public const float Side = 48;

    /// <summary>The height of the menu's app bar, which some screens leave usable.</summary>
    public const float AppBar = 176;

    /// <summary>The height of a button, and of anything shown in its place.</summary>
    public const float Button = 136;

    /// <summary>The height of a button with only text.</summary>
    public const float TextButton = 96;
}
