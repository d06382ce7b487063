using LocalServer.Accounts;
using LocalServer.Core;

namespace LocalServer.Money;

/// <summary>Validates the personal details that a bank requires for a payment. Nothing is stored.</summary>
static class PixDetails
{
    public static void Check(Call call, params ReadOnlySpan<string> numbers)
    {
        EmailAccount.RequireAddress(call);
        foreach (var detail in (ReadOnlySpan<string>)["first_name", "last_name", .. numbers])
            if (string.IsNullOrWhiteSpace(call.Text(detail)))
                throw new Refusal("details_missing", "Please fill in all fields.");
    }
}
