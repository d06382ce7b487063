namespace Velkor.Zentrix.Games.Common;

public static class ListExtension
{
    /// <summary>Any element; the list must have one.</summary>
    public static T GetRandom<T>(this IReadOnlyList<T> list) => list.GetRandom(Random.Shared);

    public static T GetRandom<T>(this IReadOnlyList<T> list, Random random) => list[random.Next(list.Count)];
}
