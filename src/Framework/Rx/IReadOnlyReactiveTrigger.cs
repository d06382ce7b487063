namespace Velkor.Framework.Rx;

/// <summary>A trigger for those who only listen.</summary>
public interface IReadOnlyReactiveTrigger
{
    IDisposable Subscribe(Action? callback);
}
