/*
 * Saves four pictures for each language: a newcomer's first flight, rockets in the air, the crash
 * and the end of the game. Here the language changes after Start, so the buttons are still tapped
 * in the language of the session.
 */
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Zentrix.Tests.Games.Vortawing;

public sealed class PictureTests
{
    [Theory]
    [InEveryLanguage]
    public void Pictures(string language)
    {
        // The block disposes of the first session before the second one is created.
        using (var first = new VortawingFixture(isFirstGame: true))
        {
            first.Start();
            Translations.Language = language;
            first.Game.Run(2);
            Save(first, "first-flight");
        }

        using var table = new VortawingFixture(seed: 3);
        table.Start();
        Translations.Language = language;
        while (!table.Flight.IsOver && !table.Flight.Course.Obstacles.Any(IsFlyingRockets)) table.Fly(0.1f);
        table.Fly(1.2f);
        Save(table, "rockets");
        table.Crash();
        table.Game.Run(0.6);
        Save(table, "crash");
        table.Game.Run(3);
        Save(table, "over");

        static bool IsFlyingRockets(Obstacle obstacle) => obstacle.IsAwake && obstacle.Rocks.Any(rock => rock.Shape == Shape.Rocket);

        void Save(VortawingFixture shown, string name) => shown.Game.SavePicture(TestSession.PathOf($"vortawing-{name}-{language}"));
    }
}
