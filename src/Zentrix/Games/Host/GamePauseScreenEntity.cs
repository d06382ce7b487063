/*
 * Creates the pause view under the UI root, passes it the game's state and actions, and adds the
 * tutorial behind its help button. The view follows GamePaused by itself; what is left to this
 * class is the tutorial, which is created on request and closed when the pause state changes or
 * the entity is disposed.
 */
using Velkor.Zentrix.Onboarding.MiniTutor;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>The pause screen of one game, and the help that it opens.</summary>
public sealed class GamePauseScreenEntity : BaseDisposable
{
    readonly Ctx _ctx;
    /// <summary>
    /// Null until help is first opened. The reference stays after disposal, so the same tutorial
    /// can receive Dispose more than once.
    /// </summary>
    IDisposable? _miniTutorDisposable;

    public readonly record struct Ctx
    {
        public required GameType ActiveGameType { get; init; }
        public required Template<GamePauseScreenView> ViewPrefab { get; init; }
        public required ReadOnlyObservableValue<ushort> FreePausesLeft { get; init; }
        public required ushort MaxFreePauses { get; init; }
        public required ReactiveEvent<HapticTypes> CallHaptic { get; init; }
        public required ObservableValue<bool> SoundsDisabled { get; init; }
        public required ObservableValue<bool> HapticsDisabled { get; init; }
        public required ObservableValue<bool> GamePaused { get; init; }
        public required Action ExitGame { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public GamePauseScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        var view = AttachComponent(ctx.UiBuilderCtx.UiRoot.Instantiate(ctx.ViewPrefab));
        view.SetCtx(new()
        {
            FreePausesLeft = ctx.FreePausesLeft,
            MaxFreePauses = ctx.MaxFreePauses,
            CallHaptic = ctx.CallHaptic,
            SoundsDisabled = ctx.SoundsDisabled,
            HapticsDisabled = ctx.HapticsDisabled,
            GamePaused = ctx.GamePaused,
            ShowHelp = ShowHelp,
            ExitGame = ctx.ExitGame,
        });
        // Closes the help on every change of the pause state, so that it doesn't stay open over
        // the resumed game.
        AddUnsafe(ctx.GamePaused.SubscribeToChanges(_ => _miniTutorDisposable?.Dispose()));
    }

    /// <summary>
    /// The tutorial isn't attached like the view is, so it has to be disposed by hand.
    /// </summary>
    protected override void OnDispose() => _miniTutorDisposable?.Dispose();

    void ShowHelp()
    {
        // Replaces a tutorial that is still open instead of putting a second one over it.
        _miniTutorDisposable?.Dispose();
        _miniTutorDisposable = new MiniTutorEntity(new() { ActiveGameType = _ctx.ActiveGameType, UiBuilderCtx = _ctx.UiBuilderCtx });
    }
}
