using Newtonsoft.Json;
using Velkor.Zentrix.Net.Json;

namespace Velkor.Zentrix.Net.Http;

/// <summary>Speaks JSON over HTTP.</summary>
public sealed class SerializationHttpClient(HttpIo httpIo) : ISerializationHttpClient
{
    readonly HttpIo _httpIo = httpIo;

    public readonly record struct Parameters<TInput>
    {
        public required string url { get; init; }

        /// <summary>The body of a POST; a GET takes a dictionary, for its query.</summary>
        public TInput? queryData { get; init; }

        public ObservableValue<int>? progressPercentage { get; init; }
        public JsonSerializerSettings? serializerSettings { get; init; }
        public JsonSerializerSettings? deserializerSettings { get; init; }

        /// <summary>Gets each message before it is sent.</summary>
        public Action<HttpRequestMessage>? configureRequestMessage { get; init; }
    }

    public Task<Stream> GetAsStream<TInput>(Parameters<TInput> parameters) => _httpIo.GetAndReturnStream(parameters);

    public async Task GetAndDeserializeTo<TInput, TOutput>(TOutput to, Parameters<TInput> parameters) =>
        await to.PopulateObjectAsync(await _httpIo.GetAndReturnString(parameters), parameters.deserializerSettings);

    public async Task PostAndDeserializeTo<TInput, TOutput>(TOutput to, Parameters<TInput> parameters) =>
        await to.PopulateObjectAsync(await _httpIo.PostAndReturnString(parameters), parameters.deserializerSettings);

    public Task Post<TInput>(Parameters<TInput> parameters) => _httpIo.PostAndReturnString(parameters);

    public Task Head<TInput>(Parameters<TInput> parameters) => _httpIo.HeadAndReturnVoid(parameters);

    public Task Put<TInput>(Parameters<TInput> parameters) => _httpIo.PutAndReturnVoid(parameters);
}
