using Newtonsoft.Json;

namespace Velkor.Zentrix.Account;

[JsonObject(ItemRequired = Required.Always)]
public sealed record SignInResponseData(string ProfId, string Token);
