using System.Reflection;
using Velkor.Engine;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Look;

namespace Zentrix.Tests;

/// <summary>
/// Finds every screen by its type and saves its picture in each language. One that needs data to be built has an example: a
/// static method anywhere in the tests that returns it, and may take the <see cref="TestSession"/> that it is shown in.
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
    public void It_draws_something_and_lacks_no_text(string name)
    {
        var type = typeof(AppScreen).Assembly.GetType(name)!;
        foreach (var language in Translations.Languages)
        {
            using var page = new TestSession();
            Translations.Language = language;
            var before = page.DrawSmall();
            var screen = Build(type, page);
            page.Session.Open(screen);
            page.Save($"{type.Name}-{language}");
            Assert.False(before.SequenceEqual(page.DrawSmall()), $"{name} draws nothing");
        }
    }

    [Fact]
    public void Escape_closes_every_screen_that_the_player_may_leave()
    {
        // First steps, what pauses a game or ends it, questions that need an answer, dead ends, and advertisements.
        string[] staying =
        [
            "CreateProfileScreen", "MainMenu", "SelectGameScreen", "WelcomeScreen",
            "GameHost", "GameOverScreen", "TutorialStepScreen", "TutorialOverScreen", "ResumeCountdown", "StartScreen",
            "AdsWarningScreen", "ScoreNotSentScreen", "NoAdsTryAgainScreen", "NoInternetConnectionScreen",
            "BlockedAccountScreen", "FatalErrorScreen", "LocationScreen", "MandatoryUpdateScreen",
            "AdSequenceScreen", "TestAdScreen",
        ];
        var kept = new List<string>();
        var silent = new List<string>();
        foreach (var type in typeof(AppScreen).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(AppScreen)) && !type.IsAbstract))
        {
            using var page = new TestSession();
            var screen = page.Session.Open(Build(type, page));
            page.Game.Run(0.5);
            var heard = App.Sounds.Played.Count;
            screen.GoBack();
            if (!screen.Closed.IsCompleted) kept.Add(type.Name);
            else if (App.Sounds.Played.Count == heard) silent.Add(type.Name);
        }
        Assert.Equal(staying.Order(), kept.Order());
        Assert.Empty(silent);
    }

    static AppScreen Build(Type type, TestSession page)
    {
        if (Examples[type].FirstOrDefault() is { } example) return (AppScreen)example.Invoke(null, example.GetParameters().Length == 0 ? null : [page])!;
        Assert.True(type.GetConstructor(Type.EmptyTypes) is not null, $"{type.Name} needs an example");
        return (AppScreen)Activator.CreateInstance(type)!;
    }
}
