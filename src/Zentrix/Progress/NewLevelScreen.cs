using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Progress;

/// <summary>Celebrates a level that the player has reached. True: they want to see what it brings.</summary>
sealed class NewLevelScreen : AppScreen<bool>
{
    public NewLevelScreen(uint level)
    {
        var show = MainButton("NewLevel.Show");
        show.Clicked += () => Close(true);
        var star = Stack(Item("star", 420), Line($"{level}", Styles.Display.Centered().In(Palette.OnGold)).Fill(new(0, 40, 0, 0))).Size(420, 420);
        Popup(
            star.AlignSelf(Align.Center).With(new PopIn()), Term("NewLevel.Title", Styles.Title.Centered()), Message("NewLevel.Message"), show)
            .Add(this);
    }

    public override bool GoBack() => Leave();

    protected override void OnStart() => App.Sounds.PlayOnce(Clips.Fanfare);
}
