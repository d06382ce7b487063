using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Games.Help;

/// <summary>Tells what can be won in a tournament, until the player closes it.</summary>
public sealed class HowToPlayScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<HowToPlayScreenView> ViewTemplate { get; init; }
        public required Node UiRoot { get; init; }
        public required MultipassTournamentData Tournament { get; init; }
    }

    public HowToPlayScreenEntity(Ctx ctx)
    {
        var view = AttachComponent(ctx.UiRoot.Instantiate(ctx.ViewTemplate));
        view.SetCtx(ctx.Tournament);
        view.CloseButton.Clicked += Dispose;
    }
}
