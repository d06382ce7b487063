using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Look;

public sealed class PopupsTests
{
    static readonly Vector2 Beside = new(Screen.Size.X / 2, 40);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_press_beside_a_popup_does_what_Escape_does(bool canLeave)
    {
        using var page = new TestSession();
        page.Game.Tap(Beside);
        var popup = page.Session.Open(new InternalErrorScreen(canLeave));
        page.Game.Tap(Beside);
        page.Game.Run(0.5);
        page.Game.Tap(popup.Node.Find<PopIn>()!);
        Assert.False(popup.Closed.IsCompleted);

        page.Game.Tap(Beside);
        Assert.Equal(canLeave, popup.Closed.IsCompleted);

        popup = page.Session.Open(new InternalErrorScreen(canLeave));
        page.Game.Run(0.5);
        App.Keyboard.Press(Key.Escape);
        page.Game.Run(0.1);
        Assert.Equal(canLeave, popup.Closed.IsCompleted);
    }
}
