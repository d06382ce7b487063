/*
 * Collects what is known of a player's origin and flattens it into properties for the other
 * services. AppsFlyerConversionDataReceiver fills one instance from json, over and over, and
 * GetProperties writes it out under the same json names. Null and empty values are left out.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Sessions.Analytics.Services;

/// <summary>Where the player came from, under the names that the attribution service uses and the other services get.</summary>
public sealed class AppsFlyerConversionData
{
    /// <summary>
    /// Comes from IAppsFlyer.DeviceId and not from the json. Ignoring it keeps an "id" in an answer
    /// from replacing it, and keeps GetProperties from listing it twice.
    /// </summary>
    [JsonIgnore] public required string id;

    [JsonProperty("media_source")] public string? mediaSource;
    [JsonProperty("install_time")] public string? installTime;
    [JsonProperty("click_time")] public string? clickTime;
    [JsonProperty("is_first_launch")] public string? isFirstLaunch;
    [JsonProperty("af_status")] public string? afStatus;
    [JsonProperty("af_siteid")] public string? afSiteId;
    [JsonProperty("adgroup_id")] public string? adGroupId;
    [JsonProperty("adset")] public string? adset;
    [JsonProperty("adset_id")] public string? adsetId;
    [JsonProperty("agency")] public string? agency;
    [JsonProperty("campaign")] public string? campaign;
    [JsonProperty("campaign_id")] public string? campaignId;
    [JsonProperty("http_referrer")] public string? httpReferrer;
    [JsonProperty("retargeting_conversion_type")] public string? retargetingConversionType;
    /// <summary>
    /// The one list here; AnalyticsText later joins it with commas, so "a" and "b" are written as
    /// a,b.
    /// </summary>
    [JsonProperty("af_sub")] public string[]? afSubs;
    [JsonProperty("af_channel")] public string? afChannel;
    [JsonProperty("orig_cost")] public string? origCost;
    [JsonProperty("costs_cents_USD")] public string? costsCentsUsd;
    [JsonProperty("af_cpi")] public string? afCpi;

    /// <summary>All that is known.</summary>
    public Dictionary<string, object?> GetProperties()
    {
        var properties = new Dictionary<string, object?> { ["appsflyer_id"] = id };
        // Going through json takes the names from the attributes, so a new string or string[]
        // field needs no change here.
        foreach (var (name, value) in JObject.FromObject(this))
        {
            if (value is JArray { Count: > 0 }) properties[name] = value.ToObject<string[]>();
            // Only texts pass: a field of a number type would be dropped without notice.
            if (value is JValue { Value: string { Length: > 0 } text }) properties[name] = text;
        }
        return properties;
    }
}
