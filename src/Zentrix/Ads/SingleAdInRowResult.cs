/*
 * Tells how one advertisement of a row ended, with fixed numbers.
 */
namespace Velkor.Zentrix.Ads;

public enum SingleAdInRowResult
{
    WATCHED = 0,
    EXIT = 1,
    RETRY = 2,
}
