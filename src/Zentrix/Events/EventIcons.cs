using Velkor.Engine.Input;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Events;

/// <summary>A row with the current challenges, the shop's offer and the events.</summary>
public sealed class EventIcons : Component
{
    readonly TournamentEvents _tournaments;
    readonly TrophyRoads _roads;
    readonly LevelRoad _levels;
    readonly ScrollArea _scrollArea;
    readonly Node _allIcons;
    readonly Node _events = Row().Gap(Spacing.Small).Named("Events");
    readonly Dictionary<GameEvent, EventIcon> _icons = [];

    public EventIcons(
        PlayerLeaderboards leaderboards, GameEvents events, TournamentEvents tournaments, TrophyRoads roads, LevelRoad levels, Node? offer = null)
    {
        (_tournaments, _roads, _levels) = (tournaments, roads, levels);
        var score = new ChallengeIcon(leaderboards, leaderboards.Active.GameScore);
        var medals = new ChallengeIcon(leaderboards, leaderboards.Active.Medals);
        _allIcons = Row(score, medals, offer, _events).Gap(Spacing.Small).Pad((Spacing.Side, 0));
        _scrollArea = Scroll(_allIcons, DragAxis.Horizontal).Height(EventIcon.Height).Named("EventIcons");
        _scrollArea.Node.Add(this);
        Node.Own(events.Running.Subscribe(Show));
        Node.Own(App.Clock.Unscaled.Every(1, Arrange));
    }

    /// <summary>Scrolls to the event's button and returns it. Null if the event isn't running.</summary>
    public Button? Find(GameEvent gameEvent)
    {
        if (!_icons.TryGetValue(gameEvent, out var icon)) return null;
        _scrollArea.BringIntoView(icon.Node, Spacing.Side, smoothly: false);
        return icon.Button;
    }

    void Show(IReadOnlyList<GameEvent> events)
    {
        foreach (var old in _icons.Values) old.Node.Destroy();
        _icons.Clear();
        foreach (var trophyRoadEvent in events.OfType<TrophyRoadEvent>())
            if (_roads.Find(trophyRoadEvent) is { } road) Guard.Run(() => Add(trophyRoadEvent, Build(trophyRoadEvent, road)));
        foreach (var tournamentEvent in events.OfType<TournamentEvent>()) Guard.Run(() => Add(tournamentEvent, Build(tournamentEvent)));
        Arrange();
    }

    void Arrange()
    {
        // Hide finished events, because the server only reports the end a little later.
        foreach (var (gameEvent, icon) in _icons) icon.Node.Active = gameEvent.IsRunning;
        _events.Active = _events.Children.Any(icon => icon.Active);
        List<Node> shown = [.. _allIcons.Children.Where(icon => icon != _events).Concat(_events.Children).Where(icon => icon.Active)];
        Node.Active = shown.Count > 0;
        // If there are only a few icons, they share the full width.
        var width = Screen.Size.X - 2 * Spacing.Side - (shown.Count - 1) * Spacing.Small;
        foreach (var icon in shown) icon.Width(Math.Max(EventIcon.Width, width / shown.Count));
    }

    void Add(GameEvent gameEvent, EventIcon icon)
    {
        _icons[gameEvent] = icon;
        icon.Node.SetParent(_events);
    }

    EventIcon Build(TournamentEvent gameEvent) => new(
        Item("event"), Term(gameEvent.Name, Styles.Strong), () => gameEvent.TimeLeft, () => _tournaments.Show(gameEvent));

    /// <summary>The event's levels have no screen of their own, so the icon opens the player's levels.</summary>
    EventIcon Build(TrophyRoadEvent gameEvent, TrophyRoad road)
    {
        var level = Line("", Styles.Small.Centered().In(Palette.OnGold));
        var icon = new EventIcon(
            Stack(Item("star").Fill(), level.Fill(new(0, 8, 0, 0))), Term(gameEvent.Name, Styles.Strong),
            () => $"{Math.Floor(road.Progress * 100):0} %", () => _levels.Show());
        icon.Node.Own(road.Experience.Subscribe(_ =>
        {
            level.Text = $"{road.Level}";
            icon.Update();
        }));
        return icon;
    }
}
