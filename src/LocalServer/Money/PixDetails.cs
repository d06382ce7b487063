using LocalServer.Accounts;
using LocalServer.Core;

namespace LocalServer.Money;

/// <summary>What a bank wants to know about whoever pays or is paid. It is checked, but not kept.</summary>
static class PixDetails
{
    public static void Check(Call call, params ReadOnlySpan<string> numbers)
    {
        EmailAccount.Address(call);
        foreach (var detail in (ReadOnlySpan<string>)["first_name", "last_name", .. numbers])
            if (string.IsNullOrWhiteSpace(call.Text(detail)))
                throw new Refusal("details_missing", "Please fill in all fields.");
    }
}
