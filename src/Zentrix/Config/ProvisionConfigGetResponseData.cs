/*
 * Mirrors the JSON of the provision answer in three nested records, down to a hard and a soft
 * version text per platform. Json.NET throws if a member is missing or null, so a partial answer
 * never becomes an object.
 */
using Newtonsoft.Json;

namespace Velkor.Zentrix.Config;

[JsonObject(ItemRequired = Required.Always)]
public sealed record ProvisionConfigGetResponseData(ProvisionConfigMinVersionResponse minVersion);

[JsonObject(ItemRequired = Required.Always)]
public sealed record ProvisionConfigMinVersionResponse(ProvisionConfigPlatformResponse android, ProvisionConfigPlatformResponse ios);

[JsonObject(ItemRequired = Required.Always)]
public sealed record ProvisionConfigPlatformResponse(string hard, string soft);
