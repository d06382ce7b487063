namespace Engine.Tests;

sealed class Disposable(Action dispose) : IDisposable
{
    public void Dispose() => dispose();
}
