/*
 * Answers both sign-ins; Json.NET throws if either member is missing or null.
 */
using Newtonsoft.Json;

namespace Velkor.Zentrix.Core.Profile.Api;

[JsonObject(ItemRequired = Required.Always)]
public sealed record SignInResponseData(string prof_id, string token);
