using Velkor.Zentrix.Net.Json;

namespace Velkor.Zentrix.Net.Api;

/// <summary>
/// Given along with calls that pay, buy or claim: while no answer has come, asking again for the same thing
/// is one request to the server, which does it once. Keep one for each thing that the player can ask for.
/// </summary>
public sealed class IdempotencyKey
{
    string? _unanswered;
    string _value = "";

    internal string For(object? requestData)
    {
        var request = JsonConverter.SerializeToJson(requestData);
        if (request != _unanswered) (_unanswered, _value) = (request, NewValue());
        return _value;
    }

    internal void Answered(string value)
    {
        if (value == _value) _unanswered = null;
    }

    internal static string NewValue() => Guid.NewGuid().ToString();
}
