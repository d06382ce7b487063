using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.PlayAgain;

/// <summary>The foot of a ranking: another game, or the way out when there is none to be had.</summary>
public sealed class PlayNewTournamentWidgetView : BaseViewBehaviour
{
    public required PlayNewTournamentButtonView PlayButton { get; init; }
    public required Button CloseBigButton { get; init; }
    public required Node TimerContainer { get; init; }

    /// <summary>The time until a free entry opens.</summary>
    public required Label Timer { get; init; }

    public void Offer(TournamentInfoData? entry)
    {
        PlayButton.Node.Active = entry is not null;
        CloseBigButton.Node.Active = entry is null;
        if (entry is not null) PlayButton.SetTournamentInfo(entry);
    }

    public void ShowTimer(TimeSpan left)
    {
        TimerContainer.Active = left > TimeSpan.Zero;
        Timer.Text = $@"{left:hh\:mm\:ss}";
    }
}
