/*
 * Plays Vortawing in each language and saves four pictures: the first flight, flying rockets, the
 * crash and the state after it. The language changes only after Start, because Start finds its
 * button by the text "Play".
 */
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Zentrix.Tests.Games.Vortawing;

public sealed class ScreenshotTests
{
    [Theory]
    [InEveryLanguage]
    public void Screenshots_are_saved_in_each_language(string language)
    {
        using (var first = new VortawingFixture(isFirstGame: true))
        {
            first.Start();
            Translations.Language = language;
            first.Game.Run(2);
            Save(first, "first-flight");
        }

        using var fixture = new VortawingFixture(seed: 3);
        fixture.Start();
        Translations.Language = language;
        while (!fixture.Flight.IsOver && !fixture.Flight.Course.Obstacles.Any(IsFlyingRockets)) fixture.Fly(0.1f);
        // The loop stops at the first reached obstacle with a rocket; 1.2 seconds more let the
        // rocket travel before the picture.
        fixture.Fly(1.2f);
        Save(fixture, "rockets");
        fixture.Crash();
        fixture.Game.Run(0.6);
        Save(fixture, "crash");
        fixture.Game.Run(3);
        Save(fixture, "over");

        // An obstacle ahead that isn't reached yet doesn't count, even if it has rockets.
        static bool IsFlyingRockets(Obstacle obstacle) => obstacle.IsReached && obstacle.Rocks.Any(rock => rock.Shape == Shape.Rocket);

        void Save(VortawingFixture shown, string name) => shown.Game.SavePicture(TestSession.PathOfScreenshot($"vortawing-{name}-{language}"));
    }
}
