using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Games.Vortawing.Scene;

/// <summary>A strip of the land that goes by without end: the further away, the slower.</summary>
sealed class Landscape : Component
{
    const float Width = 12;

    readonly float _distance;

    /// <param name="distance">1 goes by with the course, 0 not at all.</param>
    public Landscape(string picture, float top, float distance)
    {
        _distance = distance;
        new Node(picture) { Position = new(0, top) }.Add(this);
        // A hair wider than their place, so that no gap shows between them.
        for (var i = -1; i <= 1; i++)
            Sprite(Pictures.Find($"Vortawing/{picture}"), Width * 1.001f).At(Anchor.Top, i * Width).Node.SetParent(Node);
    }

    public void Follow(float center) => Node.Position = Node.Position with { X = center - center * _distance % Width };
}
