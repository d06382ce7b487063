using Microsoft.AspNetCore.Http.Features;

namespace LocalServer;

/// <summary>Fault injection: one way for a request to fail.</summary>
public sealed class Fault
{
    /// <summary>Responds with status 500 instead of processing the request.</summary>
    public static readonly Fault Fail = RespondWithStatus(StatusCodes.Status500InternalServerError);

    /// <summary>Responds as if the server's disk were full.</summary>
    public static readonly Fault DiskFull = RespondWithStatus(StatusCodes.Status507InsufficientStorage);

    /// <summary>The server never responds.</summary>
    public static readonly Fault Hang = new((context, _) => Task.Delay(Timeout.Infinite, context.RequestAborted));

    /// <summary>The server sends the headers, but never the body.</summary>
    public static readonly Fault HangInBody = new(async (context, _) =>
    {
        await context.Response.StartAsync(context.RequestAborted);
        await Task.Delay(Timeout.Infinite, context.RequestAborted);
    });

    /// <summary>Responds with a web page instead of JSON.</summary>
    public static readonly Fault Garbage = Respond("<html>This is not the server you are looking for</html>");

    /// <summary>Processes the request, but drops the response.</summary>
    public static readonly Fault LoseResponse = new(async (context, work) =>
    {
        context.Features.Set<IHttpResponseBodyFeature>(new StreamResponseBodyFeature(Stream.Null));
        await work(context);
        context.Abort();
    });

    readonly Func<HttpContext, RequestDelegate, Task> _apply;

    Fault(Func<HttpContext, RequestDelegate, Task> apply) => _apply = apply;

    /// <summary>Responds with the given text instead of processing the request.</summary>
    public static Fault Respond(string body) => new((context, _) => context.Response.WriteAsync(body));

    /// <summary>Never responds. Calls <paramref name="arrived"/> on a server thread when the request arrives.</summary>
    public static Fault HangAfter(Action arrived) => new((context, _) =>
    {
        arrived();
        return Task.Delay(Timeout.Infinite, context.RequestAborted);
    });

    /// <summary>Processes the request, but sends the response only when the task from <paramref name="wait"/> completes.</summary>
    public static Fault HoldResponse(Func<Task> wait) => new(async (context, work) =>
    {
        var client = context.Response.Body;
        using var buffer = new MemoryStream();
        context.Response.Body = buffer;
        await work(context);
        await wait();
        await client.WriteAsync(buffer.ToArray());
    });

    /// <summary>Aborts the connection at once, but still processes the request when the task completes.</summary>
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

    static Fault RespondWithStatus(int status) => new((context, _) =>
    {
        context.Response.StatusCode = status;
        return Task.CompletedTask;
    });

    internal Task Apply(HttpContext context, RequestDelegate work) => _apply(context, work);
}
