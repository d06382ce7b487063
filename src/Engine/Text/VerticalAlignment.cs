namespace Velkor.Engine.Text;

public enum VerticalAlignment
{
    Top,
    Middle,
    Bottom,
}
