/*
 * Models the provision answer as nested records with Pascal-case members, which Json.NET also
 * matches to lower-case JSON names when it reads. A missing or null member at any of the three
 * levels makes it throw.
 */
using Newtonsoft.Json;

namespace Velkor.Zentrix.Config;

[JsonObject(ItemRequired = Required.Always)]
public sealed record ProvisionConfigGetResponseData(ProvisionConfigMinVersionResponse MinVersion);

[JsonObject(ItemRequired = Required.Always)]
public sealed record ProvisionConfigMinVersionResponse(ProvisionConfigPlatformResponse Android, ProvisionConfigPlatformResponse Ios);

[JsonObject(ItemRequired = Required.Always)]
public sealed record ProvisionConfigPlatformResponse(string Hard, string Soft);
