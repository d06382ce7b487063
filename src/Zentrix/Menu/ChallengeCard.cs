/*
 * Shows one challenge as a button that leads to its leaderboard or, while it is locked, to an
 * offer that unlocks it. The constructor builds the fixed parts, and ShowStanding refreshes the
 * lock, rank and time left. The lock icon's Active flag doubles as state: ShowStanding sets it and
 * Open reads it, so a press does what the card shows at that moment.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Menu;

/// <summary>
/// A running challenge: its prize and the player's place, with an arrow if that has changed since the player last looked.
/// </summary>
sealed class ChallengeCard : Component
{
    public const float Height = 168;

    const string YourRankTerm = "Challenges.YourRank";
    const string JoinTerm = "Challenges.Join";
    const string LockedTerm = "Challenges.Locked";

    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;
    readonly GameType _game;
    readonly LeaderboardPeriod _challenge;
    readonly Label _rank = Line("", Styles.Small);
    readonly Label _timer = Line("", Styles.Small);
    readonly Node _lock = Icon("lock", 36, Palette.GoldLight);

    public ChallengeCard(
        Session session, PlayerTournaments tournaments, PlayerLeaderboards leaderboards, GameType game, LeaderboardPeriod challenge)
    {
        (_session, _tournaments, _leaderboards, _game, _challenge) = (session, tournaments, leaderboards, game, challenge);
        var leaderboard = challenge.Leaderboard;
        var prize = leaderboard.TotalPrize;
        var picture = Item(leaderboard.PrizeCurrency == PrizeCurrency.Cash ? "cash-pile" : "gems-pile", 100).AlignSelf(Align.Center);
        var card = MakeButton(Row(
                Column(picture, Line(Amounts.Prize(prize.Cash, prize.Gems), Styles.Strong.Centered())).Width(160),
                Column(
                    Fit(Term(leaderboard.Name, Styles.Strong)),
                    Row(_lock, _rank.Grow(), Icon("clock", 32, Palette.Soft), _timer).Gap(Spacing.Tiny)).Gap(Spacing.Tiny).Grow())
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Size(720, Height).On(Surfaces.Card).Named("Challenge"));
        card.Clicked += Open;
        card.Node.Add(this);

        Node.Own(challenge.OwnPlace.Subscribe(_ => ShowStanding()));
        Node.Own(Translations.LanguageChanged.Subscribe(ShowStanding));
        // Moves the countdown on, and also picks up a change of the lock, which has no
        // subscription of its own here.
        Node.Own(App.Clock.Unscaled.Every(1, ShowStanding));
        Node.Own(leaderboards.Shown.Subscribe(_ => ShowStanding()));
    }

    void ShowStanding()
    {
        var place = _challenge.OwnPlace.Value;
        // Set before the text, which reads it when the player has no place. A place of 0 means
        // none; with a place, the rank is shown even if the challenge is locked.
        _lock.Active = _leaderboards.IsLocked(_challenge, _game);
        _rank.Text = place > 0
            ? Translate(YourRankTerm, Ordinals.Of(place)) + GetArrow(place)
            : Translate(_lock.Active ? LockedTerm : JoinTerm);
        _timer.Text = _challenge.TimeLeft;
    }

    /// <summary>
    /// A smaller number is a better place: 5 seen and 3 now gives the green arrow up, 3 seen and 5
    /// now the red one down. With 0 seen, any place counts as a rise.
    /// </summary>
    string GetArrow(uint place)
    {
        var seen = _leaderboards.FindSeenPlace(_challenge);
        if (place == seen) return "";
        return seen == 0 || place < seen ? $" <color=#7BE26B>{Sprites.Up}</color>" : $" <color=#FF8A7A>{Sprites.Down}</color>";
    }

    void Open()
    {
        if (_lock.Active) OfferEntry();
        else _leaderboards.Show(_challenge);
    }

    /// <summary>
    /// Any tournament of the game that costs only cash unlocks its challenges. Offers the cheapest one, or else the next one that the
    /// player's level unlocks.
    /// </summary>
    async void OfferEntry()
    {
        // Entries that aren't locked all sort as 0, so price decides among them; locked ones sort
        // by level first. With open entries at 5 and 2 cash and one at 1 cash locked until level
        // 3, the one at 2 is offered.
        var entry = _tournaments.Entries
            .Where(entry => entry.Tournament.Game.Type == _game && entry is { Cash: > 0, Gems: 0 })
            .OrderBy(entry => entry.IsLocked.Value ? entry.Tournament.UnlockLevel : 0).ThenBy(entry => entry.Cash)
            .FirstOrDefault();
        // The entry is null if no tournament fits, and the screen opens all the same. Playing
        // relies on a true answer coming only when there is an entry.
        if (await _session.Open(new UnlockChallengesScreen(entry)).Answer) await _tournaments.PlayAsync(entry!);
    }
}
