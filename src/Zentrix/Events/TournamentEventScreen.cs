using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Events;

/// <summary>
/// The entry options of an event's tournament. The app bar stays visible and usable. Closes when the event is over or a game starts.
/// Returns true if a game has started.
/// </summary>
sealed class TournamentEventScreen : AppScreen<bool>
{
    readonly Node _cards = Column().Gap(Spacing.Medium).FitHeight().Named("Entries");
    readonly Node _hint = Row(Item("hand", 88), Term("Events.ChooseEntry", Styles.Strong).Grow())
        .Gap(Spacing.Medium).Pad((Spacing.Medium, Spacing.Small)).On(Surfaces.OwnRow).Hidden().Named("Hint");

    public TournamentEventScreen(
        Session session, TournamentEvent tournamentEvent, IReadOnlyObservableList<Modifier> modifiers, IReadOnlyList<TournamentEntry> entries,
        Action<TournamentEntry> play)
    {
        var tournament = tournamentEvent.Tournament;
        CloseButton = IconButton("close");
        var help = IconButton("help");
        help.Clicked += () => session.Open(new PrizesScreen(tournament));
        var cover = Image(tournament.Game.Type.Cover).Height(440);
        (cover.Fit, cover.Radius) = (PictureFit.Cover, CornerRadius.Card);
        var time = Line("", Styles.Small);
        var bonuses = new InventoryBonuses(modifiers, session.Player.Inventory.AdFreeEntries);
        var header = Row(Column(Fit(Term(tournamentEvent.Name, Styles.Title)), Row(Icon("clock", 36, Palette.Soft), time).Gap(Spacing.Tiny)).Grow(), help, CloseButton).Gap(Spacing.Medium);
        Stack(Column(header, cover, bonuses, _hint, Scroll(_cards).Grow())
                .Gap(Spacing.Large).Pad(new(Spacing.Side, Spacing.Large, Spacing.Side, 0)).Fill(new(0, Spacing.AppBar, 0, 0))
                .On(Surfaces.Card with { Fill = Palette.Night, Radius = Corners.Top(CornerRadius.Popup) }).Covers())
            .Fill().With(new RiseIn()).Named("TournamentEvent").Add(this);

        foreach (var entry in entries) Node.Own(entry);
        Node.Own(modifiers.ObserveCountChanged(notifyCurrentCount: true).Subscribe(_ => ShowCards()));
        Node.Own(session.IsInMenu.SubscribeToChanges(_ => Close(true)));
        Node.Own(App.Clock.Unscaled.Every(1, Update));
        Update();

        void ShowCards()
        {
            var medalBonus = modifiers.FirstOrDefault(modifier => modifier.Type == ModifierType.MedalModifier);
            Refill(_cards, entries, entry => new TournamentCard(entry, () => play(entry), medalBonus: medalBonus));
        }

        void Update()
        {
            time.Text = tournamentEvent.TimeLeft;
            if (!tournamentEvent.IsRunning) Close();
        }
    }

    protected override bool KeepsAppBarVisible => true;

    /// <summary>Whether to show a hint to choose an entry.</summary>
    public bool HasHint
    {
        set => _hint.Active = value;
    }
}
