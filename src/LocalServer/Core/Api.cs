using LocalServer.Accounts;

namespace LocalServer.Core;

/// <summary>Dispatches all endpoints. Requests run one at a time, each in a transaction. Idempotency keys make retries safe.</summary>
sealed class Api : IAsyncDisposable
{
    readonly WebServer _web;
    readonly string _file;
    readonly Database _database;
    readonly DatabaseBackup _backup;
    readonly Migrations _migrations = new();
    readonly IdempotencyStore _idempotency;
    readonly SemaphoreSlim _lock = new(1);
    GameServerOptions _options;
    Action<Database>? _opened;
    long _lastCallTime;
    int _clockSetBacks;

    public Api(WebServer web, GameServerOptions options)
    {
        _web = web;
        _options = options;
        _file = Path.Combine(Path.GetFullPath(options.DataFolder), "server.db");
        _database = new(_file);
        _backup = new(_file, options);
        _idempotency = new(_database, options.Time);
        _idempotency.AddTo(this);
        // Each database gets its own random seed once, so that leaderboards always show the same rivals.
        AddMigrations("luck", """
            create table if not exists luck (seed integer not null);
            insert into luck select random() where not exists (select * from luck)
            """);
    }

    /// <summary>
    /// Describes a feature's tables as a list of steps. The first step creates the tables, and each step runs once in every database. To add
    /// a column, append a step such as <c>"alter table gifts add column streak integer not null default 0"</c>. Never change or remove a
    /// step, because players' databases store how many have run.
    /// </summary>
    /// <param name="feature">The name under which the database stores this number, so it must not change either.</param>
    public void AddMigrations(string feature, params string[] steps) => _migrations.Add(feature, steps);

    /// <summary>Runs the work at each start, after the migrations and before the first request.</summary>
    public void OnOpen(Action<Database> work) => _opened += work;

    /// <summary>Opens the database. Call it when all features are added.</summary>
    public void Open()
    {
        FilePermissions.RestrictToOwner(_options.DataFolder, name => name.StartsWith("server.db"));
        Directory.CreateDirectory(_options.DataFolder);
        if (File.Exists(_file) && FilePermissions.IsOwnedByAnotherUser(_file))
            throw new IOException("server.db in it belongs to another user of this computer.");
        _backup.RestoreIfNeeded();
        _database.Open();
        _migrations.Run(_database, _backup.BackUpBeforeUpgrade);
        _options = _options with { Seed = _options.Seed ?? _database.Value<long>($"select seed from luck") };
        using var transaction = _database.Begin();
        _opened?.Invoke(_database);
        transaction.Commit();
    }

    /// <summary>Adds an endpoint. It requires a signed-in player unless <paramref name="signedIn"/> is false.</summary>
    public void Post(string path, Func<Call, object?> handle, bool signedIn = true) =>
        _web.Post(path, context => HandleAsync(context, path, handle, signedIn));

    public void Post(string path, Action<Call> work, bool signedIn = true) =>
        Post(path, call => { work(call); return null; }, signedIn);

    /// <summary>Adds a web page. Its query parameters are read like the members of a request body.</summary>
    public void Page(string path, Func<Call, string> html) => _web.Get(path, async context =>
    {
        var page = await VisitAsync(context, path, html);
        context.Response.ContentType = "text/html; charset=utf-8";
        await context.Response.WriteAsync(page, context.RequestAborted);
    });

    /// <summary>Handles the forms of a web page, then redirects back to it (post/redirect/get).</summary>
    public void PostForm(string path, Action<Call> work) => _web.Post(path, async context =>
        context.Response.Redirect(await VisitAsync(context, path, call =>
        {
            work(call);
            return $"{path}{context.Request.QueryString}";
        })));

    async Task HandleAsync(HttpContext context, string path, Func<Call, object?> handle, bool signedIn)
    {
        using var reader = new StreamReader(context.Request.Body);
        var body = await reader.ReadToEndAsync(context.RequestAborted);
        var response = await RunExclusiveAsync(context, path, () => Handle(context.Request, path, body, handle, signedIn));
        context.Response.ContentType = "application/json; charset=utf-8";
        await context.Response.WriteAsync(response, context.RequestAborted);
    }

    async Task<string> VisitAsync(HttpContext context, string path, Func<Call, string> visit)
    {
        var request = context.Request;
        var form = request.HasFormContentType ? await ReadFormAsync(request) : FormCollection.Empty;
        var members = request.Query.Concat(form).DistinctBy(member => member.Key).ToDictionary(member => member.Key, member => $"{member.Value}");
        return await RunExclusiveAsync(context, path, () =>
        {
            using var transaction = _database.Begin();
            var page = visit(CreateCall(Json.Write(members), request));
            transaction.Commit();
            return page;
        });
    }

    static async Task<IFormCollection> ReadFormAsync(HttpRequest request)
    {
        try
        {
            return await request.ReadFormAsync(request.HttpContext.RequestAborted);
        }
        catch (Exception error) when (error is not (BadHttpRequestException or OperationCanceledException))
        {
            // A malformed form is the client's error: respond with status 400.
            throw new BadHttpRequestException("The form can't be read.", error);
        }
    }

    async Task<string> RunExclusiveAsync(HttpContext context, string path, Func<string> handle)
    {
        await _lock.WaitAsync(context.RequestAborted);
        try
        {
            var response = handle();
            _backup.BackUpIfDue(_database);
            return response;
        }
        catch (Refusal refusal)
        {
            // Only web pages get here, since API calls return refusals as JSON. Respond with status 400.
            throw new BadHttpRequestException(refusal.Message, refusal);
        }
        catch (Exception error)
        {
            _options.Log(Database.DescribeWriteError(error) ?? $"{path} failed: {error}");
            // The client asks the player to free up some space.
            if (Database.IsDiskFull(error))
                throw new BadHttpRequestException(error.Message, StatusCodes.Status507InsufficientStorage, error);
            throw;
        }
        finally
        {
            _lock.Release();
        }
    }

    string Handle(HttpRequest request, string path, string body, Func<Call, object?> handle, bool signedIn)
    {
        using var transaction = _database.Begin();
        var changesBefore = _database.Changes;
        var key = "";
        string? player = null;
        try
        {
            var call = CreateCall(body, request);
            if (signedIn)
                player = call.Player = Tokens.Authenticate(call);
            // Idempotency keys are scoped to a player. For anonymous requests the body is part of the key, so only the original sender gets
            // the stored response.
            key = $"{path} {player ?? body} {call.Key}";
            if (_idempotency.Find(key) is { } stored)
                return stored;
            return Finish(new { Success = true, Result = handle(call) }, call);
        }
        catch (Refusal refusal)
        {
            _options.Log($"Refused {path} to {player ?? refusal.Caller ?? "nobody"}: {refusal.Code}, {refusal.Message}");
            var result = new { Success = false, Error = new { refusal.Code, Text = refusal.Message } };
            if (refusal.KeepsChanges)
                return Finish(result);
            var response = Json.Write(result);
            // Don't store refusals of unauthenticated requests: the caller may retry with a new token.
            if (player is not null)
                _idempotency.SaveInMemory(key, response);
            return response;
        }

        string Finish(object result, Call? call = null)
        {
            var response = Json.Write(result);
            if (_database.Changes == changesBefore)
                _idempotency.SaveInMemory(key, response);
            // An earlier request with this key changed nothing, and the client may have moved on: return its response and roll back.
            // Refusals that keep changes (counted guesses) are always committed.
            else if (call is not null && _idempotency.FindInMemory(key) is { } original)
                return original;
            else if (call is not { HandlesRetries: true })
                _idempotency.Save(key, response);
            transaction.Commit();
            call?.Mails.ForEach(Send);
            if (call is { HasDeletedAccount: true })
                _backup.EraseDeletedData(_database);
            return response;
        }
    }

    Call CreateCall(string body, HttpRequest request)
    {
        var call = new Call(body, request, _database, _options);
        if (call.Now < _lastCallTime)
            _clockSetBacks++;
        (_lastCallTime, call.ClockSetBacks) = (call.Now, _clockSetBacks);
        return call;
    }

    void Send(Mail mail)
    {
        _options.Log($"Mail to {mail.Email}: your code is {mail.Code}");
        _options.Mail(mail);
    }

    public async ValueTask DisposeAsync()
    {
        // Waits for the running request. The lock is never released, so no other request starts.
        await _lock.WaitAsync();
        _backup.BackUpIfDue(_database, now: true);
        _database.Dispose();
    }
}
