namespace Velkor.Engine.Widgets;

/// <summary>How a picture lies in a rectangle of another shape.</summary>
public enum PictureFit
{
    /// <summary>As large as it can be without being cut.</summary>
    Whole,

    /// <summary>Covers the rectangle; what reaches out is cut off.</summary>
    Cover,

    Stretch,
}
