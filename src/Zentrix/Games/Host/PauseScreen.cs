/*
 * Builds the pause screen, whose answer tells whether the player gives up. Continue and the close
 * button leave it through Close, while exit goes through the base class's GiveUp, which closes
 * with true only after the player has confirmed. The switches change the player's settings at
 * once, whatever the answer.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Games.Help;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>
/// Shows the cost of the pause, settings, help, and buttons to continue or give up. It hides the field, so that pauses can't be used to
/// plan the next move.
/// </summary>
sealed class PauseScreen : PausedGameScreen
{
    public PauseScreen(Session session, GameType game, PauseCost cost, PauseCost nextCost, Func<uint> score) : base(score)
    {
        // Names the price of this pause and of the next one. If only this one is free, the line
        // still appears, to warn of what the next will cost.
        var costs = Paragraph(Translate("GamePause.Costs", Describe(cost), Describe(nextCost)), Styles.Body.Centered().In(Palette.Soft));
        // Hidden if pauses are free.
        costs.Node.Active = (cost, nextCost) != default;
        // Null stands in for what doesn't apply: the haptics switch on a device without haptics,
        // and the help button for a game without help.
        var card = Card(
            Term("GamePause.Title", Styles.Title.Centered()), costs,
            Setting("sound-on", "GamePause.Sound", session.Player.SoundsDisabled),
            App.Device.Haptics.IsAvailable ? Setting("haptics", "GamePause.Haptics", session.Player.HapticsDisabled) : null,
            game.Help.Count > 0 ? Bind(SideButton("GamePause.HowToPlay", "help"), () => Open(new GameHelpScreen(game))) : null,
            Bind(MainButton("Universal.Continue", "play"), Close));
        BackButton = Bind(IconButton("close").At(Anchor.TopRight, -Spacing.Side, -98), Close);
        var exit = Bind(TextButton("GamePause.Exit"), GiveUp).At(Anchor.Bottom, 0, Spacing.Huge).Size(700, Spacing.TextButton);
        var middle = card.FitHeight().Size(Screen.Size.X - 2 * Spacing.Side, 0).At(Anchor.Center).With(new PopIn());
        FullScreen(middle, exit, BackButton).Named("Pause").Add(this);
    }

    static string Describe(PauseCost cost) => string.Join(", ", Parts(cost));

    /// <summary>
    /// A default cost yields only the word for free. Otherwise time and points are independent: a
    /// cost with both gives two parts, which Describe joins with a comma.
    /// </summary>
    static IEnumerable<string> Parts(PauseCost cost)
    {
        if (cost == default) yield return Translate("GamePause.Free");
        if (cost.TakesTime) yield return Translate("GamePause.Time");
        if (cost.Points > 0) yield return Translate("GamePause.Points", cost.Points);
    }

    /// <summary>
    /// The setting stores "disabled", so it is inverted for the switch and again when written back.
    /// </summary>
    static Node Setting(string icon, string term, ObservableValue<bool> isDisabled)
    {
        var toggle = Switch();
        // Set before the handler is added, so opening the screen neither plays a haptic nor writes
        // the setting.
        toggle.IsOn = !isDisabled.Value;
        toggle.Changed += isOn =>
        {
            Haptics.Play(HapticType.LightImpact);
            isDisabled.Value = !isOn;
        };
        return Row(Icon(icon, 56, Palette.Soft), Term(term, Styles.Strong).Grow(), toggle).Gap(Spacing.Medium).Pad((Spacing.Medium, Spacing.Small)).On(Surfaces.Well);
    }

    /// <summary>
    /// Returns the same button, so that it can be bound and placed in one expression.
    /// </summary>
    static Button Bind(Button button, Action action)
    {
        button.Clicked += () =>
        {
            Haptics.Play(HapticType.LightImpact);
            action();
        };
        return button;
    }
}
