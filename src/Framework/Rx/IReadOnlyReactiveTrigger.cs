namespace Velkor.Framework.Rx;

public interface IReadOnlyReactiveTrigger
{
    IDisposable Subscribe(Action? callback);
}
