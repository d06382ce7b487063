using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments.Results;

/// <summary>
/// The ranking of a room, with the player's place and prize, or with the number of players while it is in progress. It is a snapshot.
/// Returns true if the player closes it, false if they go on to a game or elsewhere.
/// </summary>
sealed class TournamentLeaderboardScreen : AppScreen<bool>
{
    /// <summary>Storage key: whether the player has seen why a result can take a while.</summary>
    public const string WaitingScreenTutorialSave = "WAITING_SCREEN_TUTORIAL_SAVE";

    readonly Session _session;
    readonly bool _isInProgress;

    /// <param name="play">Starts another game. If null, there is only a button to continue.</param>
    public TournamentLeaderboardScreen(
        Session session, Participation participation, IReadOnlyList<TournamentEntry> entries, bool hasFreeEntries,
        Action<TournamentEntry>? play)
    {
        (_session, ParticipationId, _isInProgress) = (session, participation.Id, participation.State.Value == ParticipationState.InProgress);
        var tournament = participation.Tournament;
        BackButton = IconButton("close");
        BackButton.Clicked += () => Close(true);
        var header = PageHeader(Column(Fit(Term(tournament.Game.Type.Title, Styles.Small)), Fit(Term(tournament.Name, Styles.Heading))).Grow(), BackButton);
        var ranking = new Ranking(
            session, participation.Standings, _isInProgress ? (int)tournament.MaxParticipantCount : 0, tournament.Prizes);
        var result = _isInProgress
            ? BuildWaiting(participation)
            : new ResultHeader(session, participation.OwnBestPlace, (int)tournament.MaxParticipantCount, participation.OwnPrize).Node;
        FullScreen(
                _isInProgress ? null : ResultHeader.BuildGlow(participation.OwnBestPlace),
                Column(header, result, ranking.Grow(), BuildFooter()).Fill().With(new RiseIn()))
            .Named("TournamentLeaderboard").Add(this);

        Node BuildFooter()
        {
            if (play is not null) return new PlayAgainBar("PlayNewTournament.Play", FindEntry, entry =>
            {
                Close(false);
                play(entry);
            }, () => Close(true)).Node;
            var proceed = MainButton("Universal.Continue");
            proceed.Clicked += () => Close(true);
            return Column(proceed).Pad(new(Spacing.Side, Spacing.Medium, Spacing.Side, Spacing.Huge));
        }

        // If free entries are hidden, don't offer a paid one instead.
        TournamentEntry? FindEntry()
        {
            var entry = entries.FindEntryOf(participation);
            return entry is { IsFree: true } && !hasFreeEntries ? null : entry;
        }
    }

    public string ParticipationId { get; }

    /// <summary>Explains once per player why there is no result yet.</summary>
    protected override void OnStart()
    {
        if (!_isInProgress || _session.Storage.Load(WaitingScreenTutorialSave, false)) return;
        _session.Storage.Save(WaitingScreenTutorialSave, true);
        Open(new WaitingHelpScreen());
    }

    static Node BuildWaiting(Participation participation)
    {
        var players = Term("TournamentWaiting.WaitingPlayers", Styles.Body, participation.ParticipantCount, participation.Tournament.MaxParticipantCount);
        return Row(Item("clock", 148), Column(Term("TournamentWaiting.Title", Styles.Heading), players).Gap(Spacing.Tiny).Grow())
            .Gap(Spacing.Medium).Pad((Spacing.Side, Spacing.Medium)).Named("Waiting");
    }
}
