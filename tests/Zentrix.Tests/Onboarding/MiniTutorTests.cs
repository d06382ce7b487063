/*
 * Drives the mini tutor with button taps and simulated drags until it closes itself, and saves
 * pictures of its steps, also in two other languages. The pointer is moved by hand and frames are
 * run in between, because the tutor sees a gesture only while frames pass.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Onboarding.MiniTutor;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Onboarding;

public sealed class MiniTutorTests
{
    [Fact]
    public void The_steps_are_turned_by_button_and_by_swipe()
    {
        using var page = new TestSession();
        // Has no using, because the last tap itself must dispose the tutor, which the final
        // assertion checks.
        var tutor = new MiniTutorEntity(new() { ActiveGameType = GameType.Blocks, UiBuilderCtx = page.UiBuilderCtx });
        page.Save("mini-tutor-1");
        page.Tap("Next");
        page.Save("mini-tutor-2");
        Swipe(-200);
        page.Save("mini-tutor-3");
        Swipe(-200);
        Swipe(200);
        page.Game.Run(0.5);
        page.Tap("Next");
        page.Game.Run(0.5);
        page.Tap("Got it");
        Assert.True(tutor.IsDisposed);

        void Swipe(float way)
        {
            var start = new Vector2(540, 1100);
            App.Pointer.Press(start);
            page.Game.Frame();
            // Forty moves with a frame after every fourth make ten frames of dragging. For a way
            // of -200 each move covers 5 units, so the first frame sees x go from 540 to 520.
            for (var step = 1; step <= 40; step++)
            {
                App.Pointer.Move(start + new Vector2(way * step / 40, 0));
                if (step % 4 == 0) page.Game.Frame();
            }
            App.Pointer.Release(start + new Vector2(way, 0));
            page.Game.Frame();
        }
    }

    [Theory]
    [InlineData("Russian")]
    [InlineData("Portuguese")]
    public void Pictures(string language)
    {
        using var page = new TestSession();
        // Set before the tutor is built, so that its texts are created in this language.
        Translations.Language = language;
        using var tutor = new MiniTutorEntity(new() { ActiveGameType = GameType.Blocks, UiBuilderCtx = page.UiBuilderCtx });
        page.Save($"mini-tutor-{language}");
    }
}
