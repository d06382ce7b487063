using Velkor.Zentrix.Core.Profile;

namespace Velkor.Zentrix.Net.Api;

/// <summary>The base of clients that speak for the signed-in player.</summary>
public abstract class BaseAuthorizedApiClient : BaseApiClient
{
    readonly ReadOnlyObservableValue<AuthenticationData?> _authData;

    protected BaseAuthorizedApiClient(BaseApiCtx ctx, ReadOnlyObservableValue<AuthenticationData?> authData) : base(ctx)
    {
        ArgumentNullException.ThrowIfNull(authData);
        _authData = authData;
    }

    protected async Task<TOutput> PostWithAuthAndDeserializeToAsync<TInput, TOutput>(
        string path, TInput requestData, bool isBlockInput = false, IdempotencyKey? key = null) where TInput : BaseAuthorizedRequestData
    {
        FillRequestWithAuthData(requestData);
        return await PostAndDeserializeToAsync<TInput, TOutput>(path, requestData, isBlockInput, key);
    }

    protected Task<TOutput> PostWithAuthAndDeserializeToAsync<TOutput>(string path, IdempotencyKey? key = null) =>
        PostWithAuthAndDeserializeToAsync<BaseAuthorizedRequestData, TOutput>(path, new(), key: key);

    protected Task PostWithAuthAsync<TInput>(string path, TInput requestData, bool isBlockInput = false, IdempotencyKey? key = null)
        where TInput : BaseAuthorizedRequestData => PostWithAuthAndDeserializeToAsync<TInput, object>(path, requestData, isBlockInput, key);

    void FillRequestWithAuthData(BaseAuthorizedRequestData request)
    {
        var player = _authData.Value ?? throw new InvalidOperationException("Nobody is signed in");
        request.id = player.userId;
        request.token = player.token;
    }
}
