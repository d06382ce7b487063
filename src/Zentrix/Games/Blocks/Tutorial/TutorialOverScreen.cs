using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>Shown after the tutorial, with the duration of the game that starts now.</summary>
sealed class TutorialOverScreen : AppScreen
{
    readonly GameHost _host;

    public TutorialOverScreen(GameHost host)
    {
        _host = host;
        var duration = host.TimeLeft.Value!.Value;
        var start = MainButton("Blocks/Tutorial.Start", "play");
        start.Clicked += Close;
        var card = Card(
            Term("Blocks/Tutorial.Title", Styles.Title.Centered()), Term("Blocks/Tutorial.Text", Styles.Body.In(Palette.Soft).Centered()),
            Line($"{(int)duration.TotalMinutes:00}:{duration.Seconds:00}", Styles.Display.In(Palette.GoldLight).Centered()), start);
        Stack(card.FitHeight().Size(860, 0).At(Anchor.Center)).Fill().On(Palette.Dim).Covers()
            .With(new FadeIn()).With(new PopupSound { Sound = Clips.Success }).Named("TutorialOver").Add(this);
    }

    public override bool GoBack() => _host.GoBack();
}
