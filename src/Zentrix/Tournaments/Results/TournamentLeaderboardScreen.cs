using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments.Results;

/// <summary>
/// The result of one tournament: the player's place and prize, or who is still awaited, among the others. It shows how
/// things stood when it was opened. True: the player is done with it, and hasn't gone on to a game or elsewhere.
/// </summary>
sealed class TournamentLeaderboardScreen : AppScreen<bool>
{
    /// <summary>Where is stored that the player knows why a result takes its time.</summary>
    public const string WaitingScreenTutorialSave = "WAITING_SCREEN_TUTORIAL_SAVE";

    readonly Session _session;
    readonly bool _isInProgress;

    /// <param name="play">Empty: the result leads back, and to no other game.</param>
    public TournamentLeaderboardScreen(
        Session session, Participation room, IReadOnlyList<TournamentEntry> entries, bool hasFreeEntries,
        Action<TournamentEntry>? play)
    {
        (_session, _isInProgress) = (session, room.State.Value == ParticipationState.InProgress);
        var tournament = room.Tournament;
        BackButton = IconButton("close");
        BackButton.Clicked += () => Close(true);
        var head = Head(Column(Fit(Term(tournament.Game.Type.Title, Styles.Small)), Fit(Term(tournament.Name, Styles.Heading))).Grow(), BackButton);
        var ranking = new Ranking(
            session, room.Standings, _isInProgress ? (int)tournament.MaxParticipantCount : 0, tournament.Prizes);
        var result = _isInProgress
            ? Waiting(room)
            : new ResultHeader(session, room.OwnBestPlace, (int)tournament.MaxParticipantCount, room.OwnPrize).Node;
        FullScreen(
                _isInProgress ? null : ResultHeader.Light(room.OwnBestPlace),
                Column(head, result, ranking.Grow(), BuildFoot()).Fill().With(new RiseIn()))
            .Named("TournamentLeaderboard").Add(this);

        Node BuildFoot()
        {
            if (play is not null) return new PlayAgainBar("PlayNewTournament.Play", FindEntry, entry =>
            {
                Close(false);
                play(entry);
            }, () => Close(true)).Node;
            var goOn = MainButton("Universal.Continue");
            goOn.Clicked += () => Close(true);
            return Column(goOn).Pad(new(Spacing.Side, Spacing.Medium, Spacing.Side, Spacing.Huge));
        }

        // A player who sees no free entries isn't led to a paid one in their place.
        TournamentEntry? FindEntry()
        {
            var entry = entries.FindSame(room);
            return entry is { IsFree: true } && !hasFreeEntries ? null : entry;
        }
    }

    /// <summary>Once for each player: why there is no result yet.</summary>
    protected override void OnStart()
    {
        if (!_isInProgress || _session.Storage.Load(WaitingScreenTutorialSave, false)) return;
        _session.Storage.Save(WaitingScreenTutorialSave, true);
        Open(new WaitingHelpScreen());
    }

    static Node Waiting(Participation room)
    {
        var players = Term("TournamentWaiting.WaitingPlayers", Styles.Body, room.ParticipantCount, room.Tournament.MaxParticipantCount);
        return Row(Item("clock", 148), Column(Term("TournamentWaiting.Title", Styles.Heading), players).Gap(Spacing.Tiny).Grow())
            .Gap(Spacing.Medium).Pad((Spacing.Side, Spacing.Medium)).Named("Waiting");
    }
}
