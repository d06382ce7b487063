/*
 * Saves one screenshot during the battle and one shortly after the defeat, for each language.
 * TanksFixture plays both parts with the same seed, and Start needs the language already set to
 * find its buttons.
 */
using Velkor.Framework.Localization;

namespace Zentrix.Tests.Games.TankGame;

public sealed class ScreenshotTests
{
    [Theory]
    [InEveryLanguage]
    public void Screenshots_are_saved_in_each_language(string language)
    {
        using var fixture = new TanksFixture(new(seed: 3));
        Translations.Language = language;
        fixture.Start();
        fixture.Play(12);
        Save("battle", 0);
        fixture.Play();
        Save("defeat", 0.6);

        void Save(string name, double after)
        {
            fixture.Game.Run(after);
            fixture.Game.SavePicture(TestSession.PathOfScreenshot($"tanks-{name}-{language}"));
        }
    }
}
