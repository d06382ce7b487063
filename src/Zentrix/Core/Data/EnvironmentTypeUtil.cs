/*
 * Lists the environments by value; each read builds a new array.
 */
namespace Velkor.Zentrix.Core.Data;

public static class EnvironmentTypeUtil
{
    public static EnvironmentType[] All => Enum.GetValues<EnvironmentType>();
}
