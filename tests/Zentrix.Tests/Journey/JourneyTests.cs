/*
 * Drives the whole product against a local server as a new player would: menu, tutorial, a full
 * Blocks game, result, second game, restart. Taps go by visible text, and waits check that the
 * loading screen is hidden, since replies arrive at varying times. Pictures are saved along the
 * way, and the prize must still be there after the restart.
 */
using Velkor.Engine;
using Velkor.Engine.Sound;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sounds;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Games.Blocks;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Journey;

/// <summary>End-to-end test through the user interface: a new player wins a prize and plays again.</summary>
public sealed class JourneyTests : IDisposable
{
    readonly OnlineGame _online = new();
    /// <summary>
    /// Numbers the pictures in the order they are taken, so that the files sort along the journey.
    /// </summary>
    int _pictures;

    Headless Game => _online.Game;

    [Fact]
    public void A_new_player_wins_a_prize_and_keeps_it_after_a_restart()
    {
        Start();
        Game.Tap("Blocks");
        _online.WaitUntil(() => FindGame() is not null && IsLoaded());
        // The bot is bound to this scene; the second game is another scene and is left unplayed.
        var player = new BlocksBot(Game, FindGame()!);
        Assert.True(App.Sounds.IsPlaying(Clips.GameMusic) && !App.Sounds.IsPlaying(Clips.MenuMusic));
        CompleteTutorial(player);
        Play(player);

        var music = FindMenuMusic();
        // Read while the result screen is up, to show later that the same voice went on and only
        // grew louder.
        var quietVolume = music.Volume;
        Game.Tap("Submit score");
        _online.WaitUntil(() => Game.Sees("Play again") && IsLoaded());
        Assert.True(App.Sounds.IsPlaying(Clips.MenuMusic) && !App.Sounds.IsPlaying(Clips.GameMusic));
        Assert.True(FindMenuMusic() == music && music.Volume > quietVolume, "The menu continues the music of the result screen");
        Save("result");

        Game.Tap("Play again");
        _online.WaitUntil(() => FindGame() is not null && IsLoaded());
        Save("second-game");

        // The second game is still running here, which is why a message about it waits after the
        // next start.
        _online.Restart();
        Start();
        Assert.True(ReadGems() > 500, "The prize is on the account");
        // The only message is about the outcome of the second game.
        Press("Continue");
        Assert.IsType<MainMenu>(Assert.Single(App.Scenes.Root.FindAll<AppScreen>()));
        Press("My games");
        Save("my-games");
    }

    public void Dispose() => _online.Dispose();

    /// <summary>
    /// Takes the latest voice with this clip; comparing two results tells whether the music went on
    /// or was started anew.
    /// </summary>
    static Voice FindMenuMusic() => App.Sounds.Played.Last(voice => voice.Clip == Clips.MenuMusic);

    void Press(string text)
    {
        Game.Tap(text);
        Game.Run(1);
    }

    void Start()
    {
        // Used for the first launch and again after the restart, each time with the server's
        // current address.
        Product.Start(new(_online.Url));
        _online.WaitUntil(() => Game.Sees("My games") && IsLoaded());
        Game.Run(1);
        Save("menu");
    }

    /// <summary>The first game begins with a countdown, and a tutorial of three lessons.</summary>
    void CompleteTutorial(BlocksBot player)
    {
        player.Run(4);
        for (var lesson = 0; lesson < 3; lesson++)
        {
            // Single throws unless exactly one figure is on offer, so a changed lesson fails here.
            player.Drop(player.Figures.Single(), new(3, 3));
            player.Run(0.6);
        }

        player.Run(3);
        Game.Tap("Let's play");
        player.Run(0.5);
    }

    void Play(BlocksBot player)
    {
        // The bot has no end of its own; the button that appears when the time is up ends the
        // loop.
        while (!Game.Sees("Submit score"))
        {
            player.Play();
            player.Run(0.3);
        }

        Game.Run(2);
        Save("time-is-up");
    }

    void Save(string name) => Game.SavePicture(TestSession.PathOfScreenshot($"journey-{++_pictures}-{name}"));

    /// <summary>
    /// Finds the label by its parent node's name "gem". The text must be plain digits, as
    /// uint.Parse rejects group separators.
    /// </summary>
    static uint ReadGems() => uint.Parse(App.Scenes.Root.Find<AppBar>()!.Node.FindAll<Label>().First(label => label.Node.Parent?.Name == "gem").Characters);

    static BlocksScene? FindGame() => App.Scenes.Root.Find<BlocksScene>();

    /// <summary>
    /// False also when no loading screen exists yet, so a wait can't end too early during startup.
    /// </summary>
    static bool IsLoaded() => App.Scenes.Root.Find<LoadingScreen>() is { IsVisible: false };
}
