namespace Velkor.Framework.Rx;

/// <summary>A trigger for those who only listen.</summary>
public interface IReadOnlyReactiveTrigger
{
    IDisposable Subscribe(Action? callback);

    /// <summary>Calls back for the next signal only.</summary>
    IDisposable SubscribeOneShot(Action? callback);
}
