using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Velkor.Zentrix.Analytics.Services;

/// <summary>Attribution data. All analytics services get them under AppsFlyer's field names.</summary>
public sealed class AppsFlyerConversionData
{
    [JsonIgnore] public required string Id;

    [JsonProperty("media_source")] public string? MediaSource;
    [JsonProperty("install_time")] public string? InstallTime;
    [JsonProperty("click_time")] public string? ClickTime;
    [JsonProperty("is_first_launch")] public string? IsFirstLaunch;
    [JsonProperty("af_status")] public string? AfStatus;
    [JsonProperty("af_siteid")] public string? AfSiteId;
    [JsonProperty("adgroup_id")] public string? AdGroupId;
    [JsonProperty("adset")] public string? Adset;
    [JsonProperty("adset_id")] public string? AdsetId;
    [JsonProperty("agency")] public string? Agency;
    [JsonProperty("campaign")] public string? Campaign;
    [JsonProperty("campaign_id")] public string? CampaignId;
    [JsonProperty("http_referrer")] public string? HttpReferrer;
    [JsonProperty("retargeting_conversion_type")] public string? RetargetingConversionType;
    [JsonProperty("af_sub")] public string[]? AfSubs;
    [JsonProperty("af_channel")] public string? AfChannel;
    [JsonProperty("orig_cost")] public string? OrigCost;
    [JsonProperty("costs_cents_USD")] public string? CostsCentsUsd;
    [JsonProperty("af_cpi")] public string? AfCpi;

    /// <summary>All fields that have a value.</summary>
    public Dictionary<string, object?> GetProperties()
    {
        var properties = new Dictionary<string, object?> { ["appsflyer_id"] = Id };
        foreach (var (name, value) in JObject.FromObject(this))
        {
            if (value is JArray { Count: > 0 }) properties[name] = value.ToObject<string[]>();
            if (value is JValue { Value: string { Length: > 0 } text }) properties[name] = text;
        }
        return properties;
    }
}
