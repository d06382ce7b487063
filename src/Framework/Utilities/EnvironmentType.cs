/*
 * Ties each server environment to a text that StringValueEnum.GetStringValue reads by reflection.
 */
namespace Velkor.Framework.Utilities;

/// <summary>The server environments.</summary>
public enum EnvironmentType
{
    [StringValue("develop")] Develop = 0,
    [StringValue("stage")] Stage = 1,
    [StringValue("production")] Production = 2,
}
