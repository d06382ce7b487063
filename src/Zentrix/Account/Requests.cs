using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account;

static class Requests
{
    /// <summary>Says how a request ended; the connection has logged why it failed.</summary>
    public static async Task<OperationState> TryAsync(Func<Task> request)
    {
        try
        {
            await request();
            return OperationState.Success;
        }
        catch (ApiResonseException refusal) when (refusal.IsRefusal)
        {
            return OperationState.Failure;
        }
        catch (Exception)
        {
            return OperationState.NoAnswer;
        }
    }
}
