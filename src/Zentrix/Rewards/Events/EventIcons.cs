/*
 * Lays out two challenge icons, an optional offer and one icon per running event in a row that
 * scrolls sideways. A change of the running events makes Show rebuild the event icons, while
 * Arrange also runs each second to hide what has ended and share out the width. Find lets other
 * code reach an event's button through _icons, which Show and Add keep in step with the nodes in
 * _events.
 */
using Velkor.Engine.Input;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards.Events;

/// <summary>A row with the current challenges, the shop's offer and the events.</summary>
public sealed class EventIcons : Component
{
    readonly TournamentEvents _tournaments;
    readonly TrophyRoads _roads;
    readonly LevelRoad _levels;
    readonly ScrollArea _row;
    readonly Node _all;
    readonly Node _events = Row().Gap(Spacing.Small).Named("Events");
    /// <summary>
    /// Events are records, so a key is found by value: an event with the same contents finds its
    /// icon even if it is another instance.
    /// </summary>
    readonly Dictionary<GameEvent, EventIcon> _icons = [];

    public EventIcons(
        PlayerLeaderboards leaderboards, GameEvents events, TournamentEvents tournaments, TrophyRoads roads, LevelRoad levels, Node? offer = null)
    {
        (_tournaments, _roads, _levels) = (tournaments, roads, levels);
        var score = new ChallengeIcon(leaderboards, leaderboards.Active.GameScore);
        var medals = new ChallengeIcon(leaderboards, leaderboards.Active.Medals);
        _all = Row(score, medals, offer, _events).Gap(Spacing.Small).Pad((Spacing.Side, 0));
        _row = Scroll(_all, DragAxis.Horizontal).Height(EventIcon.Height).Named("EventIcons");
        _row.Node.Add(this);
        // Subscribe only after the row is built, because Show ends in Arrange, which reads _all.
        Node.Own(events.Running.Subscribe(Show));
        Node.Own(App.Clock.Unscaled.Every(1, Arrange));
    }

    /// <summary>Scrolls to the event's button and returns it. Null if the event isn't running.</summary>
    public Button? Find(GameEvent running)
    {
        if (!_icons.TryGetValue(running, out var icon)) return null;
        // Jumps instead of gliding, so that the button is already in its place when a caller
        // points a hint at it.
        _row.BringIntoView(icon.Node, Spacing.Side, smoothly: false);
        return icon.Button;
    }

    void Show(IReadOnlyList<GameEvent> running)
    {
        foreach (var old in _icons.Values) old.Node.Destroy();
        _icons.Clear();
        // Trophy roads come before tournaments, whatever the server's order. A road that
        // TrophyRoads can't find gets no icon.
        foreach (var road in running.OfType<TrophyRoadEvent>())
            if (_roads.Find(road) is { } part) Guard.Run(() => Add(road, Build(road, part)));
        foreach (var tournament in running.OfType<TournamentEvent>()) Guard.Run(() => Add(tournament, Build(tournament)));
        Arrange();
    }

    void Arrange()
    {
        // Hide events that are over: the server reports this a little later.
        foreach (var (running, icon) in _icons) icon.Node.Active = running.IsOn;
        _events.Active = _events.Children.Any(icon => icon.Active);
        // _events is only a container, so its children take its place in the count; otherwise
        // three events would share the width of one icon.
        List<Node> shown = [.. _all.Children.Where(icon => icon != _events).Concat(_events.Children).Where(icon => icon.Active)];
        Node.Active = shown.Count > 0;
        // A few icons share the full width.
        var room = Screen.Size.X - 2 * Spacing.Side - (shown.Count - 1) * Spacing.Small;
        // If 900 units are left for three icons, each gets 300, or EventIcon.Width if that is
        // greater; the row is then wider than the screen and scrolls.
        foreach (var icon in shown) icon.Width(Math.Max(EventIcon.Width, room / shown.Count));
    }

    void Add(GameEvent running, EventIcon icon)
    {
        _icons[running] = icon;
        icon.Node.SetParent(_events);
    }

    EventIcon Build(TournamentEvent running) => new(
        Item("event"), Term(running.Name, Styles.Strong), () => running.TimeLeft, () => _tournaments.Show(running));

    /// <summary>The event's levels have no screen of their own, so the icon opens the player's levels.</summary>
    EventIcon Build(TrophyRoadEvent running, TrophyRoad part)
    {
        var level = Line("", Styles.Small.Centered().In(Palette.OnGold));
        // The percentage is rounded down, so a progress of 0.999 shows 99 and the player sees 100
        // only when the level is full.
        var icon = new EventIcon(
            Stack(Item("star").Fill(), level.Fill(new(0, 8, 0, 0))), Term(running.Name, Styles.Strong),
            () => $"{Math.Floor(part.Progress * 100):0} %", () => _levels.Show());
        // The icon's node owns the subscription, because Show destroys and rebuilds the icons
        // while the road's experience lives on.
        icon.Node.Own(part.Experience.Subscribe(_ =>
        {
            level.Text = $"{part.Level}";
            icon.Update();
        }));
        return icon;
    }
}
