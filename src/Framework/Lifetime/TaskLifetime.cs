namespace Velkor.Framework.Lifetime;

public static class TaskLifetime
{
    /// <summary>Ends like the task, but never once its owner is gone: what awaits it then is forgotten.</summary>
    public static async Task While(this Task task, Func<bool> isWanted)
    {
        await task.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (!isWanted()) await new TaskCompletionSource().Task;
        await task;
    }

    /// <inheritdoc cref="While"/>
    public static async Task<T> While<T>(this Task<T> task, Func<bool> isWanted)
    {
        await While((Task)task, isWanted);
        return await task;
    }
}
