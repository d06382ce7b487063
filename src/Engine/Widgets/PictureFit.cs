namespace Velkor.Engine.Widgets;

/// <summary>How a picture fits into a rectangle with another aspect ratio.</summary>
public enum PictureFit
{
    /// <summary>As large as possible without being cropped.</summary>
    Contain,

    /// <summary>Covers the whole rectangle; the parts outside are cropped.</summary>
    Cover,

    Stretch,
}
