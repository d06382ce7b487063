using System.Collections.Concurrent;

namespace LocalServer;

/// <summary>Fault injection for tests: decides which requests fail, and how.</summary>
public sealed class Faults
{
    readonly ConcurrentDictionary<string, ConcurrentQueue<Fault>> _next = new();
    readonly ConcurrentDictionary<string, Fault> _always = new();

    /// <summary>Applies these faults to the next requests to the path, one each.</summary>
    public void Next(string path, params ReadOnlySpan<Fault> faults)
    {
        foreach (var fault in faults)
            _next.GetOrAdd(path, _ => []).Enqueue(fault);
    }

    /// <summary>Applies the fault to all requests to the path, until <see cref="Clear"/>.</summary>
    public void Always(string path, Fault fault) => _always[path] = fault;

    public void Clear()
    {
        _next.Clear();
        _always.Clear();
    }

    internal Task Apply(HttpContext context, RequestDelegate work)
    {
        var path = context.Request.Path.Value!.TrimStart('/');
        var planned = _next.TryGetValue(path, out var queue) && queue.TryDequeue(out var next) ? next : _always.GetValueOrDefault(path);
        return planned?.Apply(context, work) ?? work(context);
    }
}
