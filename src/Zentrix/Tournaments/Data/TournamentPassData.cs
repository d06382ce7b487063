using Velkor.Zentrix.Account.Api;

namespace Velkor.Zentrix.Tournaments.Data;

/// <summary>The right to hand in the score of one game. It is bought with the entry and used up by the score.</summary>
public sealed class TournamentPassData
{
    /// <summary>Unknown when the pass is left over from an earlier run.</summary>
    public string? passId;

    public required string tournamentId;

    /// <summary>The entry was free: it cost a no-ads item or advertisements.</summary>
    public bool adPayed;

    public uint medalMultiplier;
    public uint medalMultiplierModifier;

    /// <summary>The pass that an earlier run has left over, if any.</summary>
    public static TournamentPassData? Read(ProfileGetResponseData.TournamentPass pass) => string.IsNullOrEmpty(pass.tournament_id) ? null : new()
    {
        tournamentId = pass.tournament_id,
        adPayed = pass.ad_payment,
        medalMultiplier = pass.medal_multiplier,
        medalMultiplierModifier = pass.medal_multiplier_modifier,
    };
}
