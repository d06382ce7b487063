/*
 * Connects the controls of the pause screen to the game's state. Visibility follows GamePaused:
 * Continue and Close only set that value to false, so all who watch it learn of the resume. The
 * switches write straight to the settings. Call SetCtx once per view, because it adds handlers to
 * the controls and doesn't remove them.
 */
using Velkor.Framework.Localization;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Covers the game while it is paused: settings, help, and the ways on and out.</summary>
public sealed class GamePauseScreenView : BaseViewBehaviour
{
    const string PAUSES_LEFT_MESSAGE = "GamePause.PausesLeftMessage";

    public required Label FreePausesLeftMessage { get; init; }
    public required Toggle SoundToggleWidget { get; init; }
    public required Toggle HapticsToggleWidget { get; init; }
    public required Button HowToPlayButton { get; init; }
    public required Button ContinueButton { get; init; }
    public required Button ExitButton { get; init; }
    public required Button CloseButton { get; init; }

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<ushort> FreePausesLeft { get; init; }
        public required ushort MaxFreePauses { get; init; }
        public required ReactiveEvent<HapticTypes> CallHaptic { get; init; }
        public required ObservableValue<bool> SoundsDisabled { get; init; }
        public required ObservableValue<bool> HapticsDisabled { get; init; }
        public required ObservableValue<bool> GamePaused { get; init; }
        public required Action ShowHelp { get; init; }
        public required Action ExitGame { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        // The translation is a format string with {0} for the pauses left and {1} for the maximum:
        // "{0} of {1}" with 2 and 3 gives "2 of 3". A higher index would make string.Format throw.
        Node.Own(FreePausesLeftMessage.FromReactiveLocalizedText(
            PAUSES_LEFT_MESSAGE, ctx.FreePausesLeft, (text, left) => string.Format(text, left, ctx.MaxFreePauses)));
        Node.Own(ctx.GamePaused.Subscribe(isPaused => Node.Active = isPaused));

        Bind(SoundToggleWidget, ctx.SoundsDisabled);
        Bind(HapticsToggleWidget, ctx.HapticsDisabled);
        Answer(HowToPlayButton, ctx.ShowHelp);
        Answer(ContinueButton, Continue);
        Answer(CloseButton, Continue);
        Answer(ExitButton, ctx.ExitGame);

        void Continue() => ctx.GamePaused.Value = false;

        void Answer(Button button, Action action) => button.Clicked += () =>
        {
            ConfirmPress();
            action();
        };

        // The setting says "disabled" but the switch says "on", so the value is inverted in both
        // directions: true shows the switch off, and turning it on writes false.
        void Bind(Toggle toggle, ObservableValue<bool> isDisabled)
        {
            // Set before the handler is added, so that showing the stored state gives no haptic
            // and writes nothing back.
            toggle.IsOn = !isDisabled.Value;
            toggle.Changed += isOn =>
            {
                // Comes before the write, so the haptic is requested while the old setting still
                // holds, even when this switch turns haptics off.
                ConfirmPress();
                isDisabled.Value = !isOn;
            };
        }

        void ConfirmPress() => ctx.CallHaptic.Notify(HapticTypes.LIGHT_IMPACT);
    }
}
