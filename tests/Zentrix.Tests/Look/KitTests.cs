using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Look;
using static Velkor.Engine.Build;
using static Velkor.Zentrix.Look.Kit;

namespace Zentrix.Tests.Look;

public sealed class KitTests
{
    [Fact]
    public void Kit_components_show_no_untranslated_terms()
    {
        using var test = new TestSession();
        test.Show(Column(
            Row(IconButton("back"), Paragraph("Good evening", Styles.Title).Grow(), IconButton("settings")).Gap(Spacing.Medium),
            Card(
                Row(Item("trophy-gold", 140), Column(
                    Line("Golden Hour", Styles.Heading), Paragraph("Play once, the best score takes it all", Styles.Small)).Gap(Spacing.Tiny).Grow()).Gap(Spacing.Medium),
                Row(Item("cash", 56), Line("1,250.00", Styles.Number), Spacer(), Item("gem", 56), Line("840", Styles.Number)).Gap(Spacing.Small)
                    .Pad((Spacing.Medium, Spacing.Small)).On(Surfaces.Well),
                MainButton("Universal.Continue", "play")),
            Row(SideButton("Universal.TryAgain").Grow(), DangerButton("Universal.Close").Grow()).Gap(Spacing.Medium),
            TextButton("Universal.Close"),
            Line("48,210", Styles.Display.In(Palette.GoldLight).Centered()))
            .Gap(Spacing.Large).Pad((Spacing.Side, 120)).Fill());
        test.SaveScreenshot("kit");
    }

    [Fact]
    public void Form_controls_support_keyboard_clipboard_errors_and_choices()
    {
        using var test = new TestSession();
        var (name, mail, feedback) = (FormField("RateUs.Feedback.Placeholder"), FormField("RateUs.Feedback.Placeholder"), FormField("RateUs.Feedback.Placeholder", lines: 3));
        var (choice, progress, start) = (Choice("São Paulo", "Lisboa", "Санкт-Петербург"), Kit.Progress(), Kit.Progress(Surfaces.Teal));
        var wheels = Row(Wheel([.. Enumerable.Range(1, 31).Select(day => $"{day}")]).Grow(), Wheel("Jan", "Feb", "Mar", "Apr").Grow(2)).Gap(Spacing.Small);
        test.Show(Column(Card(name, mail, feedback, wheels, progress, start, choice)).Pad((Spacing.Side, 120)).Fill());
        progress.UpdateProgress(0.6f);
        start.UpdateProgress(0.02f);
        test.Game.Run(0.1);

        // After the first press, only the keyboard is used.
        test.Game.Tap(name);
        test.Game.Device.Clipboard = "Ana\n";
        Press(Key.Control, Key.V);
        Press(Key.Tab);
        App.Keyboard.Type("ana@");
        var submitted = "";
        mail.Input.Submitted += text => submitted = text;
        Press(Key.Enter);
        Assert.Equal(("Ana", "ana@"), (name.Text, submitted));

        mail.Error = "Universal.TryAgain";
        Translations.Language = "Portuguese";
        Assert.Equal("Tentar de novo", mail.ErrorText.Text);
        Assert.NotEqual("", feedback.Input.Placeholder);
        test.Game.Tap(name);
        test.SaveScreenshot("kit-forms");

        test.Game.Tap(choice);
        test.SaveScreenshot("kit-choice");
        test.Tap("Lisboa");
        mail.Text = "ana@example.com";
        Assert.Equal((1, null), (choice.Selected, mail.Error));

        void Press(params Key[] keys)
        {
            foreach (var key in keys) App.Keyboard.Press(key);
            foreach (var key in keys) App.Keyboard.Release(key);
            test.Game.Frame();
        }
    }
}
