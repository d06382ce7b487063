using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Help;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Onboarding.MiniTutor;

/// <summary>For screens that aren't rebuilt yet: opens the <see cref="GameHelpScreen"/>.</summary>
public sealed class MiniTutorEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required GameType ActiveGameType { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public MiniTutorEntity(Ctx ctx)
    {
        if (ctx.ActiveGameType.Help.Count > 0) AttachComponent(new GameHelpScreen(ctx.ActiveGameType)).Node.SetParent(ctx.UiBuilderCtx.MainScreensRoot);
    }
}
