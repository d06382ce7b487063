/*
 * Checks that the snake case settings rename both properties and dictionary keys, so dailyBonus
 * becomes daily_bonus, while the default settings leave names as they are. A null value must give
 * the JSON text null, not an empty string or an exception.
 */
using Velkor.Zentrix.Net.Json;

namespace Zentrix.Tests.Net.Json;

public sealed class JsonConverterTests
{
    [Fact]
    public void Names_are_in_snake_case_for_the_server_and_as_declared_elsewhere()
    {
        var config = new Config(["pix"], new() { ["dailyBonus"] = 1 });

        Assert.Equal("""{"payment_methods":["pix"],"group_map":{"daily_bonus":1}}""",
            JsonConverter.SerializeToJson(config, JsonSettings.SnakeCaseSerializerSettings));
        Assert.Equal("""{"paymentMethods":["pix"],"groupMap":{"dailyBonus":1}}""", JsonConverter.SerializeToJson(config));
        Assert.Equal("null", JsonConverter.SerializeToJson(null));
    }

    sealed record Config(string[] paymentMethods, Dictionary<string, int> groupMap);
}
