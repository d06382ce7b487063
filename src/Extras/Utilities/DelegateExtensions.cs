/*
 * Runs delegates inside a try block and logs what they throw instead of passing it on. The
 * overloads with arguments wrap their call in a lambda and hand it to the overload without
 * arguments, so the catching happens in just two methods, one for actions and one for functions.
 * Both report through Write.
 */
namespace Velkor.Extras.Utilities;

/// <summary>Calls that catch and log exceptions. A function that fails returns the default of its type.</summary>
public static class DelegateExtensions
{
    public static void TryInvoke(this Action? action, Debug? log = null)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception error)
        {
            Write(error, log);
        }
    }

    public static void TryInvoke<T>(this Action<T>? action, T arg, Debug? log = null) =>
        TryInvoke(() => action?.Invoke(arg), log);

    public static void TryInvoke<T1, T2>(this Action<T1, T2>? action, T1 arg1, T2 arg2, Debug? log = null) =>
        TryInvoke(() => action?.Invoke(arg1, arg2), log);

    public static void TryInvoke<T1, T2, T3>(this Action<T1, T2, T3>? action, T1 arg1, T2 arg2, T3 arg3, Debug? log = null) =>
        TryInvoke(() => action?.Invoke(arg1, arg2, arg3), log);

    /// <summary>
    /// A null function and a failed one both give the default, so for an int the caller can't tell
    /// either from a real result of 0. If the function returns a task, an exception stored in that
    /// task isn't caught here.
    /// </summary>
    public static TResult? TryInvoke<TResult>(this Func<TResult>? function, Debug? log = null)
    {
        try
        {
            return function is null ? default : function();
        }
        catch (Exception error)
        {
            Write(error, log);
            return default;
        }
    }

    public static TResult? TryInvoke<T, TResult>(this Func<T, TResult>? function, T arg, Debug? log = null) =>
        TryInvoke(() => function is null ? default : function(arg), log);

    public static TResult? TryInvoke<T1, T2, TResult>(this Func<T1, T2, TResult>? function, T1 arg1, T2 arg2, Debug? log = null) =>
        TryInvoke(() => function is null ? default : function(arg1, arg2), log);

    public static TResult? TryInvoke<T1, T2, T3, TResult>(
        this Func<T1, T2, T3, TResult>? function, T1 arg1, T2 arg2, T3 arg3, Debug? log = null) =>
        TryInvoke(() => function is null ? default : function(arg1, arg2, arg3), log);

    static void Write(Exception error, Debug? log)
    {
        // A given logger adds its full name to the message. Its Ex method doesn't check IsMute, so
        // exceptions are written even if the logger is muted.
        if (log is null) Log.Exception(error);
        else log.Ex(error);
    }
}
