using Velkor.Zentrix.Config;

namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Decides what a player sees who can't pay an entry, and leads them on.</summary>
public sealed class NoMoneyRouter(
    Session session, TournamentGroupConfig group, ReadOnlyObservableList<TournamentEntry> entries,
    ReadOnlyObservableMap<string, Participation> participations)
{
    bool _lastWasGems = true;

    public required Action<TournamentEntry> Play { get; init; }

    public required Action OpenGifts { get; init; }

    /// <summary>Shows a special offer, if there is one, with a term that says why. True: the player took it.</summary>
    public Func<string, Task<bool>> ShowOffer { get; init; } = _ => Task.FromResult(false);

    /// <summary>Learns where the player comes from, for analytics. Empty where there is no shop to lead to.</summary>
    public Action<string>? OpenShop { get; init; }

    public async void Show(NoMoneyRequest request)
    {
        var game = request.Entry.Tournament.Game.Type;
        if (IsAboutGems(request.Entry))
        {
            if (!await ShowOffer("NoMoney.Gems.Title") && await session.Open(new NoGemsScreen()).Answer) OpenGifts();
        }
        else if (OpenShop is not null)
        {
            if (!await ShowOffer("NoMoney.Cash.Title") && await session.Open(new NoCashScreen()).Answer) OpenShop(request.Source ?? "");
        }
        else if (request.HasFreeEntry && group.IsAdsTournamentsVisible && entries.FindFree(game) is { } free)
        {
            if (await session.Open(new PlayFreeScreen()).Answer) PlayFree(free);
        }
        else
        {
            session.Open(new ComeBackLaterScreen());
        }
    }

    /// <summary>Who is short of both hears of one and the other in turn.</summary>
    bool IsAboutGems(TournamentEntry entry)
    {
        var isShortOfCash = session.Wallet.Cash.Value < entry.Cash;
        var isShortOfGems = session.Wallet.Gems.Value < entry.Gems;
        return isShortOfCash && isShortOfGems ? _lastWasGems = !_lastWasGems : isShortOfGems;
    }

    void PlayFree(TournamentEntry entry)
    {
        if (group.AllowsNoFreeGame(participations)) session.Open(new FreeModeLockScreen());
        else Play(entry);
    }
}
