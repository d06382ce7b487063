using Velkor.Engine.Nodes;

namespace Velkor.Engine.Widgets;

/// <summary>The data source of a <see cref="ListView"/>.</summary>
public interface IListRows
{
    int Count { get; }

    float HeightOf(int index);

    /// <summary>Fills the view of a row; <see cref="ListView.Take"/> gives one that is free.</summary>
    IHasNode ViewOf(int index, ListView list);
}
