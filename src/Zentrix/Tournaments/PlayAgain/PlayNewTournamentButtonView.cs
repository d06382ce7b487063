using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.PlayAgain;

/// <summary>Starts another game, and says what that costs.</summary>
public sealed class PlayNewTournamentButtonView : BaseViewBehaviour
{
    public required Button Button { get; init; }
    public required Node AdsLabel { get; init; }
    public required Node CurrencyLabel { get; init; }
    public required Label CurrencyLabelText { get; init; }

    public void SetTournamentInfo(TournamentInfoData entry)
    {
        AdsLabel.Active = entry.IsAdsEntry;
        CurrencyLabel.Active = !entry.IsAdsEntry;
        CurrencyLabelText.Text = entry.FeeText();
    }
}
