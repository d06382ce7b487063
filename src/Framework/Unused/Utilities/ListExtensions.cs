/*
 * Shuffles a list in place, settling one position at a time from the end.
 */
namespace Velkor.Framework.Unused.Utilities;

public static class ListExtensions
{
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var left = list.Count; left > 1; left--)
        {
            // The pick may be the last open position itself, so an item can also stay where it is.
            var picked = Random.Shared.Next(left);
            (list[picked], list[left - 1]) = (list[left - 1], list[picked]);
        }
    }
}
