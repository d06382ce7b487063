using Microsoft.AspNetCore.Http.Features;

namespace LocalServer;

/// <summary>A way for a request to go wrong.</summary>
public sealed class Fault
{
    /// <summary>The server fails with status 500 and does no work.</summary>
    public static readonly Fault Fail = new((context, _) =>
    {
        context.Response.StatusCode = StatusCodes.Status500InternalServerError;
        return Task.CompletedTask;
    });

    /// <summary>No answer ever comes.</summary>
    public static readonly Fault Hang = new((context, _) => Task.Delay(Timeout.Infinite, context.RequestAborted));

    /// <summary>The headers come, the body never does.</summary>
    public static readonly Fault HangInBody = new(async (context, _) =>
    {
        await context.Response.StartAsync(context.RequestAborted);
        await Task.Delay(Timeout.Infinite, context.RequestAborted);
    });

    public static readonly Fault Garbage = Answer("<html>This is not the server you are looking for</html>");

    /// <summary>The work is done, but its answer is lost on the way.</summary>
    public static readonly Fault LoseReply = new(async (context, work) =>
    {
        context.Features.Set<IHttpResponseBodyFeature>(new StreamResponseBodyFeature(Stream.Null));
        await work(context);
        context.Abort();
    });

    readonly Func<HttpContext, RequestDelegate, Task> _happen;

    Fault(Func<HttpContext, RequestDelegate, Task> happen) => _happen = happen;

    /// <summary>The given text takes the place of the server's own answer, and no work is done.</summary>
    public static Fault Answer(string body) => new((context, _) => context.Response.WriteAsync(body));

    /// <summary>No answer ever comes; the action runs, on a thread of the server, once the request is there.</summary>
    public static Fault HangAfter(Action arrived) => new((context, _) =>
    {
        arrived();
        return Task.Delay(Timeout.Infinite, context.RequestAborted);
    });

    /// <summary>The work is done, but its answer comes only when the task has ended, which is asked for then.</summary>
    public static Fault HoldReply(Func<Task> until) => new(async (context, work) =>
    {
        var line = context.Response.Body;
        using var answer = new MemoryStream();
        context.Response.Body = answer;
        await work(context);
        await until();
        await line.WriteAsync(answer.ToArray());
    });

    /// <summary>The line breaks at once for the caller, but the request arrives all the same, when the task has ended.</summary>
    public static Fault ArriveLate(Task moment) => new(async (context, work) =>
    {
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body);
        body.Position = 0;
        context.Request.Body = body;
        context.Features.Set<IHttpResponseBodyFeature>(new StreamResponseBodyFeature(Stream.Null));
        context.Abort();
        context.RequestAborted = default;
        await moment;
        await work(context);
    });

    internal Task Happen(HttpContext context, RequestDelegate work) => _happen(context, work);
}
