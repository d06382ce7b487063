using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.World;

namespace Velkor.Engine.Nodes;

/// <summary>
/// The node's rectangle. Its anchors are two points of the parent's rectangle (0 to 1); the size is their distance plus
/// <see cref="SizeDelta"/>, and <see cref="AnchoredPosition"/> moves the pivot away from them. In a parent without a size, the anchors have
/// no effect.
/// </summary>
public sealed partial class Node
{
    Vector2 _anchorMin = new(0.5f);
    Vector2 _anchorMax = new(0.5f);
    Vector2 _pivot = new(0.5f);
    Vector2 _anchoredPosition;
    Vector2 _sizeDelta;
    Vector2 _scale = Vector2.One;
    float _rotation;
    float _pressScale = 1;
    bool _isScreenSpace;

    Vector2 _size;
    Vector2 _position;
    Matrix3x2 _toParent;
    bool _sizeIsValid;
    bool _transformIsValid;

    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => SetSizing(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => SetSizing(ref _anchorMax, value);
    }

    /// <summary>The point of the rectangle (0 to 1) to which position, rotation and scale refer.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => SetSizing(ref _pivot, value);
    }

    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => SetSizing(ref _sizeDelta, value);
    }

    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set
        {
            if (_anchoredPosition == value) return;
            _anchoredPosition = value;
            InvalidateTransform();
        }
    }

    /// <summary>The distance of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set
        {
            var change = OffsetMin - value;
            SizeDelta += change;
            AnchoredPosition -= change * (Vector2.One - _pivot);
        }
    }

    /// <summary>The distance of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * _pivot;
        }
    }

    public Vector2 Size
    {
        get
        {
            if (_sizeIsValid) return _size;
            _size = (_anchorMax - _anchorMin) * ParentSize + _sizeDelta;
            _sizeIsValid = true;
            return _size;
        }
        set => SizeDelta += value - Size;
    }

    /// <summary>The rectangle relative to the pivot.</summary>
    public Rect Rect => new(-_pivot.X * Size.X, -_pivot.Y * Size.Y, Size.X, Size.Y);

    /// <summary>The position of the pivot relative to the parent's pivot.</summary>
    public Vector2 Position
    {
        get
        {
            UpdateTransform();
            return _position;
        }
        set => AnchoredPosition += value - Position;
    }

    /// <summary>In degrees, counter-clockwise.</summary>
    public float Rotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value) return;
            _rotation = value;
            InvalidateTransform();
        }
    }

    public Vector2 Scale
    {
        get => _scale;
        set
        {
            if (_scale == value) return;
            _scale = value;
            InvalidateTransform();
            RasterScale = RasterScaleAt(Math.Max(Math.Abs(value.X), Math.Abs(value.Y)));
        }
    }

    /// <summary>
    /// For a child of a camera: stays in screen space, like a warning at the edge or a label at <see cref="Camera.WorldToScreen"/>.
    /// </summary>
    public bool IsScreenSpace
    {
        get => _isScreenSpace;
        set
        {
            if (_isScreenSpace == value) return;
            _isScreenSpace = value;
            InvalidateSize();
        }
    }

    /// <summary>The root of the coordinate system of <see cref="WorldPosition"/>: the camera's node, or the scene's root.</summary>
    public Node World
    {
        get
        {
            var node = this;
            while (node._parent is { } parent && node != Scene?.Root)
            {
                if (node.SeenBy is not null) return parent;
                node = parent;
            }

            return node;
        }
    }

    /// <summary>The position of the pivot: in screen units for the interface, in world units below a camera.</summary>
    public Vector2 WorldPosition
    {
        get => BeginsWorld ? Position : Vector2.Transform(Position, _parent.ToWorld);
        set => Position = BeginsWorld ? value : _parent.WorldToLocal(value);
    }

    public float WorldRotation => BeginsWorld ? _rotation : _rotation + _parent.WorldRotation;

    /// <summary>The node's bounding rectangle on the screen.</summary>
    public Rect ScreenRect
    {
        get
        {
            var (rect, toScreen) = (Rect, ToScreen);
            var a = Vector2.Transform(new(rect.Left, rect.Bottom), toScreen);
            var b = Vector2.Transform(new(rect.Right, rect.Top), toScreen);
            var c = Vector2.Transform(new(rect.Left, rect.Top), toScreen);
            var d = Vector2.Transform(new(rect.Right, rect.Bottom), toScreen);
            var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
            var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
            return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    /// <summary>Transforms local coordinates (relative to the pivot) to world coordinates.</summary>
    public Matrix3x2 ToWorld => BeginsWorld ? ToParent : ToParent * _parent.ToWorld;

    /// <summary>Transforms local coordinates to the screen, through a camera if one shows the node.</summary>
    public Matrix3x2 ToScreen => _parent is null ? ToParent : ToParentThroughCamera * _parent.ToScreen;

    public Vector2 WorldToLocal(Vector2 point) =>
        Matrix3x2.Invert(ToWorld, out var inverse) ? Vector2.Transform(point, inverse) : default;

    public Vector2 LocalToWorld(Vector2 point) => Vector2.Transform(point, ToWorld);

    public Vector2 ScreenToLocal(Vector2 point) =>
        Matrix3x2.Invert(ToScreen, out var inverse) ? Vector2.Transform(point, inverse) : default;

    /// <summary>The camera on this node, which shows the nodes below it. They use world units.</summary>
    internal Camera? Camera { get; set; }

    /// <summary>The camera between the node and its parent.</summary>
    internal Camera? SeenBy => _isScreenSpace ? null : _parent?.Camera;

    /// <summary>A second scale factor for the press animation, so that <see cref="Scale"/> stays free for other tweens.</summary>
    internal float PressScale
    {
        get => _pressScale;
        set
        {
            if (_pressScale == value) return;
            _pressScale = value;
            InvalidateTransform();
        }
    }

    /// <summary>
    /// The scale rounded up to 1, 1/8, 1/64 and so on, so that a scale tween doesn't render cached images again in every frame.
    /// </summary>
    internal float RasterScale
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            RedrawAll();
        }
    } = 1;

    internal Matrix3x2 ToParent
    {
        get
        {
            UpdateTransform();
            return _toParent;
        }
    }

    /// <summary>Transforms local coordinates to the parent's, through the camera if there is one between them.</summary>
    internal Matrix3x2 ToParentThroughCamera => SeenBy is { } camera ? ToParent * camera.WorldToNode : ToParent;

    /// <summary>True if a world coordinate system starts at this node: it has no parent, or a camera shows it.</summary>
    [MemberNotNullWhen(false, nameof(_parent))]
    bool BeginsWorld => _parent is null || SeenBy is not null;

    Vector2 ParentSize => BeginsWorld ? default : _parent.Size;

    void UpdateTransform()
    {
        if (_transformIsValid) return;
        var parentSize = ParentSize;
        var anchor = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
        _position = (anchor - (_parent?._pivot ?? default)) * parentSize + _anchoredPosition;
        _toParent = Matrix3x2.CreateScale(_scale * _pressScale);
        if (_rotation != 0) _toParent *= Matrix3x2.CreateRotation(float.DegreesToRadians(_rotation));
        _toParent.Translation = _position;
        _transformIsValid = true;
    }

    static float RasterScaleAt(float scale)
    {
        const float Min = 1 / 4096f;
        var detail = 1f;
        while (scale <= detail / 8 && detail > Min) detail /= 8;
        return detail;
    }

    void SetSizing(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        InvalidateSize();
    }

    void InvalidateTransform()
    {
        _transformIsValid = false;
        _parent?.Redraw();
    }

    // The children are placed relative to this rectangle, so they are invalidated too.
    void InvalidateSize()
    {
        InvalidateTransform();
        Redraw();
        if (!_sizeIsValid) return;
        _sizeIsValid = false;
        Group?.SizeChanged();
        foreach (var child in _children)
        {
            child._transformIsValid = false;
            if (child._anchorMin != child._anchorMax) child.InvalidateSize();
        }
    }
}
