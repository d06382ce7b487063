using Velkor.Engine.Tweens;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Account.Screens;

static class SettingsRows
{
    const float Height = 102;
    const double SecondsToSeeCopied = 2;

    public static Node Group(params ReadOnlySpan<Node?> rows) => Column(rows).Gap(Spacing.Small).Pad((0, Spacing.Small));

    /// <summary>A row that opens another screen. The value shows the current setting.</summary>
    public static Button LinkRow(string icon, string term, Action open, Label? value = null)
    {
        var row = MakeButton(NewRow(icon, term, value, Icon("chevron-right", 44, Palette.Soft)));
        row.Clicked += open;
        return row;
    }

    /// <summary>A row that opens a web page.</summary>
    public static Button WebPageRow(string icon, string term, Func<string> address)
    {
        var row = MakeButton(NewRow(icon, term, Icon("link", 40, Palette.Soft)));
        row.Clicked += () => App.Device.OpenUrl(address());
        return row;
    }

    public static Node SwitchRow(string icon, string term, ObservableValue<bool> isOff) => SwitchRow(icon, term, isOff, wanted =>
    {
        isOff.Value = !wanted;
        return Task.CompletedTask;
    });

    /// <summary>A switch for notifications. It turns itself off again if the system doesn't allow them.</summary>
    /// <param name="source">The reason for asking, for analytics.</param>
    public static Node SwitchRow(string term, NotificationPermission notifications, string source) => SwitchRow("bell", term, notifications.IsOff, async wanted =>
    {
        if (wanted) await notifications.AskAsync(source, again: true);
        else notifications.IsOff.Value = true;
    });

    /// <summary>
    /// A row with a switch; a press anywhere on the row toggles it. Once the task has ended, the switch shows the actual state, even if the
    /// task didn't change it.
    /// </summary>
    public static Node SwitchRow(string icon, string term, IReadOnlyObservableValue<bool> isOff, Func<bool, Task> apply)
    {
        var toggle = Switch();
        toggle.Changed += async wanted =>
        {
            Haptics.Play(HapticType.LightImpact);
            await apply(wanted);
            Show(isOff.Value);
        };
        toggle.Node.Own(isOff.Subscribe(Show));
        return Button(NewRow(icon, term, toggle), toggle.Flip).Node;

        // Don't interrupt the switch's animation.
        void Show(bool isOff)
        {
            if (toggle.IsOn == isOff) toggle.IsOn = !isOff;
        }
    }

    /// <summary>The player ID for support. Pressing it copies the ID.</summary>
    public static Button PlayerId(string id)
    {
        var text = Fit(Term("ProfileSettings.ProfileId", Styles.Small, id));
        var icon = Icon("copy", 40, Palette.Soft);
        var copy = MakeButton(Row(text.Grow(), icon).Gap(Spacing.Small).Height(72).Named("CopyId"));
        copy.Clicked += () =>
        {
            App.Device.Clipboard = id;
            icon.Picture = Pictures.Icon("check");
            App.Tweens.Kill(icon);
            icon.Sequence().Interval(SecondsToSeeCopied).Call(() => icon.Picture = Pictures.Icon("copy"));
        };
        return copy;
    }

    static Node NewRow(string icon, string term, params ReadOnlySpan<Node?> end) =>
        Row([Icon(icon, 52, Palette.Soft), Fit(Term(term, Styles.Strong)).Grow(), .. end])
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(Height).On(Surfaces.Row).Named(term);
}
