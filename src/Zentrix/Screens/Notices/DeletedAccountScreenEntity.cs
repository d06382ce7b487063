/*
 * Shows the farewell popup each time the event brings a callback, and keeps the current one in
 * _view. Close is shared by a new showing, the button and disposal, so it has to bear being called
 * with nothing open.
 */
using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Screens.Notices;

/// <summary>Says goodbye after the player removed the account; one screen at a time.</summary>
public sealed class DeletedAccountScreenEntity : BaseDisposable
{
    readonly Ctx _ctx;
    DeletedAccountScreenView? _view;

    public readonly record struct Ctx
    {
        public required Template<DeletedAccountScreenView> viewPrefab { get; init; }
        public required IReadOnlyReactiveEvent<Action> showScreen { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public DeletedAccountScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.showScreen.Subscribe(Show));
    }

    protected override void OnDispose() => Close();

    void Show(Action closed)
    {
        Close();
        _view = _ctx.UiBuilderCtx.UiRoot.Instantiate(_ctx.viewPrefab);
        _view.SetCtx(() =>
        {
            // The caller's callback runs first, while the popup is still standing.
            closed();
            Close();
        });
    }

    void Close()
    {
        // The node may have been destroyed elsewhere, so only a living one is destroyed here.
        if (_view is { IsAlive: true }) _view.Node.Destroy();
        _view = null;
    }
}
