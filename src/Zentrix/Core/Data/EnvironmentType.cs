using Velkor.Framework.Utilities;

namespace Velkor.Zentrix.Core.Data;

/// <summary>The server environment that a build is made for.</summary>
public enum EnvironmentType
{
    [StringValue("develop")] Develop = 0,
    [StringValue("stage")] Stage = 1,
    [StringValue("production")] Production = 2,
}
