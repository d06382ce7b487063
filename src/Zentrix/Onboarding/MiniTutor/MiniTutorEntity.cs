using Velkor.Zentrix.Games;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Onboarding.MiniTutor;

/// <summary>Explains a game in a few pictures until the player closes them. A game without an explanation shows nothing.</summary>
public sealed class MiniTutorEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required GameType ActiveGameType { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public MiniTutorEntity(Ctx ctx)
    {
        var presets = ctx.UiBuilderCtx.Settings.MiniTutorPresets;
        if (presets.FirstOrDefault(preset => preset.GameType == ctx.ActiveGameType) is not { } preset)
        {
            Dispose();
            return;
        }

        var view = AttachComponent(ctx.UiBuilderCtx.UiRoot.Instantiate(preset.MiniTutorView));
        view.CloseButton.Clicked += Dispose;
        view.DoneButton.Clicked += Dispose;
        view.MiniTutorWidget.SetCtx(preset);
    }
}
