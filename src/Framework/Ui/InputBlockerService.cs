using Velkor.Engine.Nodes;

namespace Velkor.Framework.Ui;

/// <summary>Shows an overlay that takes all presses for as long as somebody blocks the input.</summary>
public sealed class InputBlockerService(InputBlockerService.Ctx ctx) : IInputBlockerService
{
    readonly Ctx _ctx = ctx;
    int _blockInputCounter;

    public readonly record struct Ctx
    {
        public required Node BlockInputView { get; init; }
    }

    public void Increase(string source)
    {
        if (_blockInputCounter++ == 0) _ctx.BlockInputView.Active = true;
    }

    public void Decrease(string source)
    {
        _blockInputCounter--;
        if (_blockInputCounter < 0) Debug.LogError($"Error in Input Unblocking from: {source}");
        if (_blockInputCounter == 0) _ctx.BlockInputView.Active = false;
    }
}
