/*
 * Feeds a remote config service from a temporary JSON file and checks its typed getters, which
 * read the values fetched beforehand.
 */
using Velkor.Engine.Reactive;
using Velkor.Extras.RemoteConfig;
using Velkor.Framework.RemoteConfig;

namespace Extras.Tests.RemoteConfig;

public sealed class RemoteConfigExtensionsTests : IDisposable
{
    readonly string _file = Path.GetTempFileName();

    [Fact]
    public async Task Typed_values_are_parsed_and_invalid_ones_replaced_by_the_default()
    {
        File.WriteAllText(_file, """{ "count": 5, "rate": 1.5, "open": true, "odd": "x" }""");
        using var service = new FirebaseRemoteConfigService(new FileRemoteConfig(_file), TimeSpan.Zero, new ObservableValue<bool>(true));
        await service.FetchDataAsync();

        // The defaults differ from the values in the file, so a wrong fallback would show. "odd"
        // holds text that is no number, and its default is returned.
        Assert.Equal(5, service.GetLong("count", 1));
        Assert.Equal(1, service.GetLong("odd", 1));
        Assert.Equal(1.5, service.GetDouble("rate", 1));
        Assert.True(service.GetBool("open", false));
    }

    public void Dispose() => File.Delete(_file);
}
