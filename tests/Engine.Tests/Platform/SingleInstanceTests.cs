using System.Collections.Concurrent;
using Velkor.Engine.Platform;

namespace Engine.Tests.Platform;

public sealed class SingleInstanceTests
{
    [Fact]
    public async Task A_second_start_hands_its_link_to_the_first()
    {
        var data = Directory.CreateTempSubdirectory();
        var links = new BlockingCollection<string>();
        // The socket lies in a folder in which no other user can create files.
        var runtimeFolder = data.CreateSubdirectory("run");
        Environment.SetEnvironmentVariable("XDG_RUNTIME_DIR", runtimeFolder.FullName);
        using var first = SingleInstance.Acquire(data.FullName, "")!;
        first.Listen(links.Add);
        foreach (var (folder, link) in new[] { (data.FullName, "game://open?id=ü"), ($"{data.FullName}/", "") })
        {
            Assert.Null(SingleInstance.Acquire(folder, link));
            Assert.True(links.TryTake(out var received, TimeSpan.FromSeconds(10)));
            Assert.Equal(link, received);
        }
        var socket = Assert.Single(runtimeFolder.GetFiles());

        // While the first instance closes, the next one waits for the folder.
        first.StopListening();
        var next = Task.Run(() => SingleInstance.Acquire(data.FullName, ""));
        Assert.NotSame(next, await Task.WhenAny(next, Task.Delay(200)));
        first.Dispose();
        using (var second = await next) Assert.NotNull(second);

        // An obstacle in the socket's place that can't be removed doesn't prevent the start.
        Directory.CreateDirectory(socket.FullName);
        using (var third = SingleInstance.Acquire(data.FullName, "")) Assert.NotNull(third);
        data.Delete(recursive: true);
    }
}
