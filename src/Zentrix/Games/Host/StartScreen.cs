/*
 * Holds the player at a card with the game's icon and title until they play or give up. Play
 * stores a mark in the preferences and closes the screen; going back runs GiveUp, which asks first
 * and then closes with true. OnStart reads the mark to decide whether the help opens by itself.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Help;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Waits for the player to start the game. Shows the help first if the game was never started before.</summary>
sealed class StartScreen : PausedGameScreen
{
    readonly GameType _game;

    public StartScreen(GameType game, Func<uint> score) : base(score)
    {
        _game = game;
        var start = MainButton("Universal.Play", "play");
        start.Clicked += () =>
        {
            Haptics.Play(HapticType.LightImpact);
            // Set on play and not when the help opens, so a player who leaves without playing gets
            // the help again.
            App.Storage.Preferences.Set(KeyOf(game), 1);
            Close();
        };
        var help = game.Help.Count == 0 ? null : SideButton("GamePause.HowToPlay", "help");
        help?.Clicked += ShowHelp;
        var icon = Image(game.Icon).Size(280, 280).Rounded(CornerRadius.Card).AlignSelf(Align.Center);
        var card = Card(icon, Term(game.Title, Styles.Title.Centered()), start, help)
            .FitHeight().Size(860, 0).At(Anchor.Center).With(new PopIn());
        Stack(card).Fill().On(Palette.Dim).Covers().Named("Start").Add(this);
    }

    /// <summary>Returns whether the game was ever started on this device.</summary>
    public static bool WasStartedBefore(GameType game) => App.Storage.Preferences.Get(KeyOf(game), 0) != 0;

    public override bool GoBack()
    {
        GiveUp();
        // Handled at once, although GiveUp still waits for the player's answer.
        return true;
    }

    protected override void OnStart()
    {
        if (_game.Help.Count > 0 && !WasStartedBefore(_game)) ShowHelp();
    }

    /// <summary>
    /// Stored on devices: with another key, the help would open again for players who know the
    /// game.
    /// </summary>
    static string KeyOf(GameType game) => $"{game}IstutorCompleted";

    void ShowHelp() => Open(new GameHelpScreen(_game));
}
