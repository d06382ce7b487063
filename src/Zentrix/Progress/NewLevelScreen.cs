using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Progress;

/// <summary>Announces a new level. Returns true if the player wants to see its rewards.</summary>
sealed class NewLevelScreen : AppScreen<bool>
{
    readonly Node _star;

    public NewLevelScreen(uint level)
    {
        var show = MainButton("NewLevel.Show");
        show.Clicked += () => Close(true);
        _star = Stack(Item("star", 420), Line($"{level}", Styles.Display.Centered().In(Palette.OnGold)).Fill(new(0, 40, 0, 0))).Fill();
        var rays = new Node("Rays").Add(SunRays.Golden(degreesPerSecond: -24)).Size(560, 560).At(Anchor.Center);
        Popup(
                Stack(rays, _star).Size(420, 420).AlignSelf(Align.Center).With(new PopIn()),
                Term("NewLevel.Title", Styles.Title.Centered()), Message("NewLevel.Message"), show)
            .Add(this);
    }

    public override bool GoBack() => CloseWithSound();

    protected override void OnStart()
    {
        App.Sounds.PlayOnce(Clips.Fanfare);
        _star.Pulse();
    }
}
