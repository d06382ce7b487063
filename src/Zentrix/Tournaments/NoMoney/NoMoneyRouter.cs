using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Handles an entry that the player can't afford: shows a message, and opens the shop, the gifts or a free game.</summary>
public sealed class NoMoneyRouter(
    Session session, TournamentGroupConfig group, IReadOnlyObservableList<TournamentEntry> entries,
    IReadOnlyObservableMap<string, Participation> participations)
{
    bool _lastWasGems = true;

    public required Action<TournamentEntry> Play { get; init; }

    public required Action OpenGifts { get; init; }

    /// <summary>
    /// Shows a special offer, if there is one, with a term that explains why. Returns true if the player accepts it, which makes the message
    /// unnecessary.
    /// </summary>
    public Func<string, Task<bool>> ShowOffer { get; init; } = _ => Task.FromResult(false);

    /// <summary>Opens the shop, with the source for analytics. Null if there is no shop.</summary>
    public Action<string>? OpenShop { get; init; }

    /// <summary>Completes when the message is closed. Returns true if the player was redirected, e.g. to the shop or a free game.</summary>
    public async Task<bool> ShowAsync(TournamentEntry entry)
    {
        if (IsGemsMessageNext(entry)) return !await ShowOffer("NoMoney.Gems.Title") && await AskToOpenAsync(new NoGemsScreen(), OpenGifts);
        if (OpenShop is not null) return !await ShowOffer("NoMoney.Cash.Title") && await AskToOpenAsync(new NoCashScreen(), () => OpenShop(entry.Source ?? ""));
        if (group.IsAdsTournamentsVisible && entries.FindFree(entry.Tournament.Game.Type) is { IsOpen: true } free)
            return await session.Open(new PlayFreeScreen()).Answer && await TryPlayFreeAsync(free);
        await session.Open(new ComeBackLaterScreen()).Closed;
        return false;
    }

    async Task<bool> AskToOpenAsync(MessagePopup question, Action open)
    {
        if (!await session.Open(question).Answer) return false;
        open();
        return true;
    }

    /// <summary>
    /// Returns true to show the message about gems, false for the one about cash. If both are missing, alternates between them.
    /// </summary>
    bool IsGemsMessageNext(TournamentEntry entry)
    {
        var isShortOfCash = session.Wallet.Cash.Value < entry.Cash;
        var isShortOfGems = session.Wallet.Gems.Value < entry.Gems;
        return isShortOfCash && isShortOfGems ? _lastWasGems = !_lastWasGems : isShortOfGems;
    }

    async Task<bool> TryPlayFreeAsync(TournamentEntry entry)
    {
        if (group.IsFreeGameLimitReached(participations))
        {
            await session.Open(new FreeGameLimitScreen()).Closed;
            return false;
        }
        Play(entry);
        return true;
    }
}
