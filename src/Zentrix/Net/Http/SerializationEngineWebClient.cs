using System.Text;
using Velkor.Zentrix.Net.Json;

namespace Velkor.Zentrix.Net.Http;

/// <summary>A simpler client that only posts, and only logs what fails.</summary>
public sealed class SerializationEngineWebClient : ISerializationHttpClient
{
    readonly RetriableWebRequestSender _sender;

    public SerializationEngineWebClient(RetriableWebRequestSender sender)
    {
        ArgumentNullException.ThrowIfNull(sender);
        _sender = sender;
    }

    public async Task PostAndDeserializeTo<TInput, TOutput>(TOutput to, SerializationHttpClient.Parameters<TInput> parameters)
    {
        var body = await JsonConverter.SerializeToJsonAsync(parameters.queryData, parameters.serializerSettings);
        var (text, isError) = await _sender.Post(parameters.url, Encoding.UTF8.GetBytes(body));
        if (isError) Debug.LogError($"{nameof(SerializationEngineWebClient)}: post error - {text}");
        else await to.PopulateObjectAsync(text, parameters.deserializerSettings);
    }

    public Task<Stream> GetAsStream<TInput>(SerializationHttpClient.Parameters<TInput> parameters) => throw new NotImplementedException();
    public Task GetAndDeserializeTo<TInput, TOutput>(TOutput to, SerializationHttpClient.Parameters<TInput> parameters) => throw new NotImplementedException();
    public Task Post<TInput>(SerializationHttpClient.Parameters<TInput> parameters) => throw new NotImplementedException();
    public Task Head<TInput>(SerializationHttpClient.Parameters<TInput> parameters) => throw new NotImplementedException();
    public Task Put<TInput>(SerializationHttpClient.Parameters<TInput> parameters) => throw new NotImplementedException();
}
