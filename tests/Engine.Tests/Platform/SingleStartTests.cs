/*
 * Checks that one holder at a time can take a data folder and that later starts can pass it a
 * link. Take returns null while the folder is held, and HandOver then delivers the link to the
 * holder's Listen callback.
 */
using System.Collections.Concurrent;
using Velkor.Engine.Platform;

namespace Engine.Tests.Platform;

public sealed class SingleStartTests
{
    [Fact]
    public void A_second_start_hands_its_link_to_the_first()
    {
        var data = Directory.CreateTempSubdirectory();
        var links = new BlockingCollection<string>();
        // Where no other user can put a file in the way.
        var own = data.CreateSubdirectory("run");
        // Set before the first Take, since the variable applies to the whole process.
        Environment.SetEnvironmentVariable("XDG_RUNTIME_DIR", own.FullName);
        using (var first = SingleStart.Take(data.FullName))
        {
            first!.Listen(links.Add);
            Assert.Null(SingleStart.Take(data.FullName));
            Assert.Single(own.GetFiles());
            foreach (var link in new[] { "game://open?id=ü", "" })
            {
                SingleStart.HandOver(data.FullName, link);
                // The link may arrive on another thread, so the test waits for it, but not
                // forever.
                Assert.True(links.TryTake(out var received, TimeSpan.FromSeconds(10)));
                Assert.Equal(link, received);
            }
        }

        // Disposing the first holder has released the folder.
        using (var next = SingleStart.Take(data.FullName)) Assert.NotNull(next);
        data.Delete(recursive: true);
    }
}
