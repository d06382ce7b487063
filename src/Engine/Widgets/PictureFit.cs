namespace Velkor.Engine.Widgets;

/// <summary>How a picture fits into a rectangle with another aspect ratio.</summary>
public enum PictureFit
{
    /// <summary>As large as it can be without being cut.</summary>
    Whole,

    /// <summary>Covers the rectangle; what reaches out is cut off.</summary>
    Cover,

    Stretch,
}
