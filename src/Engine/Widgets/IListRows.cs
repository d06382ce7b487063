using Velkor.Engine.Nodes;

namespace Velkor.Engine.Widgets;

/// <summary>The data source of a <see cref="ListView"/>.</summary>
public interface IListRows
{
    int Count { get; }

    float HeightOf(int index);

    /// <summary>Returns the view of a row, filled with its data. <see cref="ListView.Take"/> provides a recycled or new view.</summary>
    IHasNode ViewOf(int index, ListView list);
}
