using static Velkor.Zentrix.Net.Http.SerializationHttpClient;

namespace Velkor.Zentrix.Net.Http;

/// <summary>Sends an object to an address and fills another one from the reply.</summary>
public interface ISerializationHttpClient
{
    Task<Stream> GetAsStream<TInput>(Parameters<TInput> parameters);
    Task GetAndDeserializeTo<TInput, TOutput>(TOutput to, Parameters<TInput> parameters);
    Task PostAndDeserializeTo<TInput, TOutput>(TOutput to, Parameters<TInput> parameters);
    Task Post<TInput>(Parameters<TInput> parameters);
    Task Head<TInput>(Parameters<TInput> parameters);
    Task Put<TInput>(Parameters<TInput> parameters);
}
