namespace Velkor.Zentrix.Net.Api;

/// <summary>A request of the signed-in player; the client fills in who that is.</summary>
public class BaseAuthorizedRequestData
{
    public string? id { get; set; }
    public string? token { get; set; }
}
