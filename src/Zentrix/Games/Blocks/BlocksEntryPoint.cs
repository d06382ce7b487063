using Velkor.Zentrix.Games.Host;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Where the host meets the game.</summary>
public sealed class BlocksEntryPoint : GameEntryPoint
{
    public required SceneContext SceneContext { get; init; }

    public override void SetCtx(Ctx ctx) => Node.Own(new BlocksGameEntity(new BlocksCtx(ctx, SceneContext)));
}
