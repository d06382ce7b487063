using Velkor.Engine.Layout;
using Velkor.Framework.Localization;

namespace Velkor.Zentrix.Rewards.Events;

/// <summary>A small card that leads to something that is on for a while. It can have a mark when something has happened there.</summary>
sealed class EventIcon : Component
{
    public const float Height = 132;

    readonly Node _mark = Stack().Size(40, 40).On(Surfaces.Coral with { Radius = Corners.Full, LowerEdge = default }).Over(Anchor.TopRight, 10, 10).Hidden();

    /// <param name="picture">What it is about.</param>
    /// <param name="title">A line or two.</param>
    /// <param name="describe">Says more below, and is asked again as time goes by.</param>
    /// <param name="open">What a press does.</param>
    public EventIcon(Node picture, Label title, Func<string> describe, Action open)
    {
        var text = Line("", Styles.Small);
        Button = Press(Row(picture, Column(title, text).Gap(4).Grow(), _mark)
            .Gap(Room.Small).Pad((Room.Small, 0)).Height(Height).On(Surfaces.Card with { Radius = Round.Small }));
        Button.Clicked += open;
        Button.Node.Add(this);
        Node.Own(App.Clock.Unscaled.Every(1, Update));
        Node.Own(new LocalizationChange(Update));
        Update();

        void Update() => text.Text = describe();
    }

    public Button Button { get; }

    public bool HasNews
    {
        get => _mark.Active;
        set => _mark.Active = value;
    }
}
