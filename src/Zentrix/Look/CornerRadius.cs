namespace Velkor.Zentrix.Look;

public static class CornerRadius
{
    public const float Small = 28;
    public const float Button = 40;
    public const float Card = 48;
    public const float Popup = 64;
}
