namespace Velkor.Framework.Lifetime;

public static class TaskLifetime
{
    /// <summary>
    /// Completes like the task if the result is still wanted then. Otherwise it never completes: the code after the await is abandoned,
    /// including <c>finally</c> blocks and the cleanup of <c>using</c>.
    /// </summary>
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
