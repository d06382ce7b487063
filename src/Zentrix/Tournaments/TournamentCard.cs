using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The card of an entry option: its price, the prizes, and whether it is open.</summary>
sealed class TournamentCard : Component
{
    const string PlayersTerm = "Tournament.Players";
    const string PaidEntryTerm = "Tournament.PaidEntry";
    const string NoVideoTerm = "Tournament.NoVideo";
    const string UnlockInfoTerm = "Tournament.UnlockMessage";
    const float ButtonWidth = 380;
    const float ButtonHeight = 120;

    readonly TournamentEntry _entry;
    readonly Label _timer;
    readonly Image _icon;
    readonly Node _price;
    readonly Node _wait;
    readonly Button _play;
    readonly Modifier? _medalBonus;

    /// <summary>
    /// Without actions, the card is read-only. Set <paramref name="showsGame"/> if nothing else on the screen names the game.
    /// </summary>
    public TournamentCard(TournamentEntry entry, Action? play = null, Action? showInfo = null, Modifier? medalBonus = null, bool showsGame = false)
    {
        (_entry, _medalBonus) = (entry, medalBonus);
        var tournament = entry.Tournament;
        var prize = tournament.TotalPrize;
        var (surface, text) = GetColors(entry.Theme);
        _timer = Line("", Styles.Button.In(text).Centered() with { HasTabularDigits = true });
        _wait = ButtonFace(Icon("clock", 44, text), _timer);
        var price = Line(entry.IsFree ? "" : entry.PriceText, Styles.Button.In(text).Centered());
        price.MinSize = 24;
        if (entry.IsFree) price.SetTerm("Tournament.FreeEntry");
        _icon = Icon("play", 44, text);
        _price = ButtonFace(_icon, price);
        _play = MakeButton(Stack(_wait, _price).Size(ButtonWidth, ButtonHeight).On(surface));
        _play.Clicked += play;
        var info = IconButton("info", 88);
        info.Clicked += showInfo;
        info.Node.Active = showInfo is not null;

        var locked = BuildLock(tournament.UnlockLevel);
        if (play is not null) MakeButton(locked).Clicked += play;
        Row(showsGame ? Image(tournament.Game.Type.Icon).Size(148, 148).Rounded(CornerRadius.Button) : Item(prize.Cash > 0 ? "cash-pile" : "gems-pile", 148), Column(
                Row(Column(showsGame ? Fit(Term(tournament.Game.Type.Title, Styles.Small)) : null, Fit(Term(tournament.Name, Styles.Heading)), BuildFacts()).Gap(4).Grow(), info).Gap(Spacing.Medium),
                Row(Column(
                        Line(Amounts.Prize(prize.Cash, prize.Gems), Styles.Title with { HasTabularDigits = true }),
                        Fit(Term("Prizes.Total", Styles.Small))).Grow(), _play, locked).Gap(Spacing.Medium))
                .Gap(Spacing.Small).Grow())
            .Gap(Spacing.Medium).Pad((Spacing.Medium, Spacing.Medium)).On(Surfaces.Card).Named("Tournament").Add(this);
        Node.Own(entry.IsLocked.Subscribe(isLocked => (locked.Active, _play.Node.Active) = (isLocked, !isLocked && play is not null)));
        if (entry.IsFree) Node.Own(App.Clock.Unscaled.Every(1, Update));
        Update();
    }

    /// <summary>Shows the number of players, or the advantage of a paid entry if the tournament also has a free one.</summary>
    Label BuildFacts()
    {
        var facts = Line("", Styles.Small);
        if (_entry.IsFree || !_entry.Tournament.EntryCost.AdAllowed)
            return facts.SetTerm(() => $"{Sprites.Players} {Translate(PlayersTerm, _entry.Tournament.MaxParticipantCount)}");
        return FindPaidMedals() is { } medals ? facts.SetTerm(PaidEntryTerm, medals) : facts.SetTerm(NoVideoTerm);
    }

    /// <summary>Returns the medal multiplier of a paid entry, or null if the tournament has no medals.</summary>
    uint? FindPaidMedals()
    {
        var tournament = _entry.Tournament;
        if (tournament.Prizes.All(tier => tier.Prize.Medals == 0)) return null;
        return tournament.EntryCost.Options?.Where(option => (option.Cash, option.Gems) == (_entry.Cash, _entry.Gems))
            .Select(option => _medalBonus?.ApplyTo(option.MedalMultiplier) ?? (uint?)option.MedalMultiplier).FirstOrDefault();
    }

    void Update()
    {
        _icon.Picture = Pictures.Icon(_entry.RequiresAd() ? "ad" : "play");
        var timeLeft = _entry.TimeLeft;
        _play.Interactable = timeLeft == TimeSpan.Zero;
        (_price.Active, _wait.Active) = (timeLeft == TimeSpan.Zero, timeLeft > TimeSpan.Zero);
        _timer.Text = Durations.Clock(timeLeft);
    }

    static Node ButtonFace(Image icon, Label label) =>
        Row(icon, label).Gap(Spacing.Small).Along(Align.Center).Fill(new(Spacing.Medium, 0, Spacing.Medium, 12));

    /// <summary>Builds the label that replaces the play button while the player's level is too low.</summary>
    static Node BuildLock(uint level)
    {
        var info = Fit(Term(UnlockInfoTerm, Styles.Button.In(Palette.Soft), level));
        return Stack(ButtonFace(Icon("lock", 44, Palette.Soft), info)).Size(ButtonWidth, ButtonHeight).On(Surfaces.Well with { Radius = CornerRadius.Button }).Named("Lock");
    }

    static (PanelStyle Surface, Color Text) GetColors(EntryTheme theme) => theme switch
    {
        EntryTheme.Cash => (Surfaces.Green, Palette.White),
        EntryTheme.Gems => (Surfaces.Teal, Palette.White),
        EntryTheme.CashAndGems => (Surfaces.Violet, Palette.White),
        _ => (Surfaces.Gold, Palette.OnGold),
    };
}
