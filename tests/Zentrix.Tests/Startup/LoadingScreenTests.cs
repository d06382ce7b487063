using Velkor.Engine.Drawing;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup.Loading;

namespace Zentrix.Tests.Startup;

public sealed class LoadingScreenTests
{
    [Fact]
    public void It_stays_until_everybody_has_let_go_and_then_a_moment_longer()
    {
        using var page = new GalleryPage();
        ReactiveTrigger show = new(), hide = new();
        var setType = new ReactiveEvent<LoadingScreenType>();
        var storage = new ObservableValue<RemoteSpritesStorage?>();
        var view = page.Root.Instantiate(LoadingScreenTemplate.Build);
        view.SetCtx(new()
        {
            avatarId = new ObservableValue<string?>(RemoteFakeImages.Avatars().Images.Keys.First()),
            spritesStorage = storage,
            showScreen = show,
            hideScreen = hide,
            setType = setType,
        });
        storage.Value = page.UiBuilderCtx.SpritesStorage;
        var group = view.LoadingScreenFadeGroup;

        show.Notify();
        show.Notify();
        hide.Notify();
        page.Game.Run(2);
        Assert.Equal((1, true), (group.Alpha, group.BlocksPointer));

        foreach (var type in Enum.GetValues<LoadingScreenType>())
        {
            setType.Notify(type);
            page.Save($"loading-{type}", after: 0.3);
        }

        hide.Notify();
        page.Game.Run(0.1);
        Assert.True(group.Alpha < 1 && group.BlocksPointer);
        page.Game.Run(0.2);
        Assert.Equal((0, false), (group.Alpha, group.BlocksPointer));

        show.Notify();
        hide.Notify();
        page.Game.Run(0.5);
        Assert.Equal(1, group.Alpha);
        page.Game.Run(0.4);
        Assert.Equal(0, group.Alpha);
    }
}
