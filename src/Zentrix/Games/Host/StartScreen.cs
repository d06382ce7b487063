using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Help;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Waits for the player before a game begins. Whoever has never begun it reads first how to play. True: the player gives up.</summary>
sealed class StartScreen : AppScreen<bool>
{
    readonly GameType _game;
    readonly string _learnedKey;

    public StartScreen(GameType game)
    {
        (_game, _learnedKey) = (game, $"{game}IstutorCompleted");
        var start = MainButton("Universal.Play", "play");
        start.Clicked += () =>
        {
            Haptics.Play(HapticTypes.LightImpact);
            App.Storage.Preferences.Set(_learnedKey, 1);
            Close();
        };
        var help = game.Help.Count == 0 ? null : SideButton("GamePause.HowToPlay", "help");
        help?.Clicked += ShowHelp;
        var icon = Image(game.Icon).Size(280, 280).AlignSelf(Align.Center);
        icon.Radius = Round.Card;
        var card = Card(icon, Term(game.Title, Styles.Title.Centered()), game.Hint is { } hint ? Message(hint) : null, start, help)
            .FitHeight().Size(860, 0).At(Anchor.Center).With(new PopIn());
        Stack(card).Fill().On(Palette.Dim).Covers().Named("Start").Add(this);
    }

    public override bool GoBack()
    {
        AskToEnd();
        return true;
    }

    protected override void OnStart()
    {
        if (_game.Help.Count > 0 && App.Storage.Preferences.Get(_learnedKey, 0) == 0) ShowHelp();
    }

    async void AskToEnd()
    {
        if (await Keep(Open(new EndGameScreen()).Answer)) Close(true);
    }

    void ShowHelp() => Open(new GameHelpScreen(_game));
}
