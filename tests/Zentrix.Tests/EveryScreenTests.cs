using System.Reflection;
using Velkor.Engine;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Look;

namespace Zentrix.Tests;

/// <summary>
/// Finds all screens by reflection, and saves a screenshot of each one in each language. A screen whose constructor has parameters
/// needs an example: a static method anywhere in the tests that returns the screen, and may take the <see cref="TestSession"/>.
/// </summary>
public sealed class EveryScreenTests
{
    static readonly ILookup<Type, MethodInfo> Examples = typeof(EveryScreenTests).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(method => method.ReturnType.IsSubclassOf(typeof(AppScreen)))
        .ToLookup(method => method.ReturnType);

    public static TheoryData<string> Screens =>
        [.. typeof(AppScreen).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(AppScreen)) && !type.IsAbstract).Select(type => type.FullName!)];

    [Theory, MemberData(nameof(Screens))]
    public void Every_screen_draws_something_and_shows_no_untranslated_terms(string name)
    {
        var type = typeof(AppScreen).Assembly.GetType(name)!;
        foreach (var language in Translations.Languages)
        {
            using var test = new TestSession();
            Translations.Language = language;
            var before = test.DrawSmall();
            var screen = Build(type, test);
            test.Session.Open(screen);
            test.SaveScreenshot($"{type.Name}-{language}");
            Assert.False(before.SequenceEqual(test.DrawSmall()), $"{name} draws nothing");
        }
    }

    [Fact]
    public void Escape_closes_every_screen_that_the_player_may_leave()
    {
        // Escape leaves these open: the onboarding, pauses and ends of games, questions that need an answer, screens that block the game, ads,
        // and payments.
        string[] expected =
        [
            "CreateProfileScreen", "MainMenu", "SelectGameScreen", "WelcomeScreen",
            "GameHost", "GameOverScreen", "TutorialStepScreen", "TutorialOverScreen", "ResumeCountdown", "StartScreen",
            "AdsWarningScreen", "ScoreNotSentScreen", "NoAdsTryAgainScreen", "NoInternetConnectionScreen",
            "BlockedAccountScreen", "FatalErrorScreen", "LocationScreen", "MandatoryUpdateScreen",
            "AdSequenceScreen", "TestAdScreen", "BrowserScreen", "PixCodeScreen", "PixWaitingScreen", "PermissionQuestionScreen",
        ];
        var stillOpen = new List<string>();
        var silent = new List<string>();
        foreach (var type in typeof(AppScreen).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(AppScreen)) && !type.IsAbstract))
        {
            using var test = new TestSession();
            var screen = test.Session.Open(Build(type, test));
            test.Game.Run(0.5);
            var soundsBefore = App.Sounds.Played.Count;
            screen.GoBack();
            if (!screen.Closed.IsCompleted) stillOpen.Add(type.Name);
            else if (App.Sounds.Played.Count == soundsBefore) silent.Add(type.Name);
        }
        Assert.Equal(expected.Order(), stillOpen.Order());
        Assert.Empty(silent);
    }

    static AppScreen Build(Type type, TestSession test)
    {
        if (Examples[type].FirstOrDefault() is { } example) return (AppScreen)example.Invoke(null, example.GetParameters().Length == 0 ? null : [test])!;
        Assert.True(type.GetConstructor(Type.EmptyTypes) is not null, $"{type.Name} needs an example");
        return (AppScreen)Activator.CreateInstance(type)!;
    }
}
