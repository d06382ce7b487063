namespace Velkor.Engine.Layout;

/// <summary>The groups whose content changed since the last layout.</summary>
static class LayoutQueue
{
    static readonly List<LayoutGroup> Waiting = [];

    public static void Add(LayoutGroup group)
    {
        if (Waiting.Count == 0 || Waiting[^1] != group) Waiting.Add(group);
    }

    // Arranging a group may queue others, so the list can grow during the loop.
    public static void Run()
    {
        for (var i = 0; i < Waiting.Count; i++) Guard.Run(Waiting[i].Arrange);
        Waiting.Clear();
    }
}
