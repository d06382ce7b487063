namespace Velkor.Engine.Layout;

/// <summary>How content is aligned when there is free space.</summary>
public enum Align
{
    Start,
    Center,
    End,

    /// <summary>On the cross axis: fills the available size. On the main axis: puts the free space between the children.</summary>
    Stretch,
}
