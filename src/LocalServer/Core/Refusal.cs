namespace LocalServer.Core;

/// <summary>Says no to the player; whatever the request had changed is undone.</summary>
sealed class Refusal(string code, string text) : Exception(text)
{
    public string Code => code;
}
