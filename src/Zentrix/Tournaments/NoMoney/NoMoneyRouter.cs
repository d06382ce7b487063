using Velkor.Zentrix.Config;
using Velkor.Zentrix.Look.Popups;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup.Channels;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Decides what a player sees who can't pay an entry.</summary>
public sealed class NoMoneyRouter : BaseDisposable
{
    readonly Ctx _ctx;
    readonly ObservableCommand _closeNoMoneyComeBackLater;
    NoMoneyType _lastShownNoMoneyType = NoMoneyType.None;
    IDisposable? _noMoneyComeBackLaterPopup;

    public readonly record struct Ctx
    {
        public required ProfileData profileData { get; init; }
        public required TournamentChannels tournaments { get; init; }
        public required ReadOnlyObservableValue<TournamentGroupConfig> tournamentGroupConfig { get; init; }
        public required ObservableValue<TournamentInfoData?> lastPlayTournamentData { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
    }

    public NoMoneyRouter(Ctx ctx)
    {
        _ctx = ctx;
        _closeNoMoneyComeBackLater = AddUnsafe(new ObservableCommand());
        AddUnsafe(_closeNoMoneyComeBackLater.Subscribe(() => _noMoneyComeBackLaterPopup?.Dispose()));
        AddUnsafe(ctx.tournaments.showNoMoneyScreenCommand.Subscribe(OnNoMoney));
    }

    void OnNoMoney(ShowNoMoneyScreenCtx request)
    {
        var type = FindMissing(request.TournamentInfo);
        if (type != NoMoneyType.NoCash || _ctx.NavigationCtx.IsShopAvailable) ShowNoMoney(type);
        else if (request.AdsTournamentAvailable && _ctx.tournamentGroupConfig.Value.IsAdsTournamentsVisible) ShowPlayFree(request.TournamentInfo);
        else ShowComeBackLater();
    }

    /// <summary>Who is short of both hears of one and the other in turn.</summary>
    NoMoneyType FindMissing(TournamentInfoData entry)
    {
        var balance = _ctx.profileData.BalanceData;
        var isShortOfCash = balance.HardBalance.Balance.Value < entry.HardEntryFee;
        var isShortOfGems = balance.GemsBalance.Value < entry.GemsEntryFee;
        if (isShortOfCash && isShortOfGems)
            return _lastShownNoMoneyType = _lastShownNoMoneyType == NoMoneyType.NoCash ? NoMoneyType.NoGems : NoMoneyType.NoCash;
        if (isShortOfCash) return NoMoneyType.NoCash;
        return isShortOfGems ? NoMoneyType.NoGems : NoMoneyType.None;
    }

    void ShowNoMoney(NoMoneyType type) => AddUnsafe(_ctx.UiBuilderCtx.Open(() => new NoMoneyScreenEntity(new()
    {
        NoMoneyType = type,
        UiBuilderCtx = _ctx.UiBuilderCtx,
        NavigationCtx = _ctx.NavigationCtx,
    })));

    void ShowPlayFree(TournamentInfoData entry) => AddUnsafe(_ctx.UiBuilderCtx.Open(() => new NoMoneyPlayFreeScreenEntity(new()
    {
        TournamentInfoData = entry,
        LastPlayTournamentData = _ctx.lastPlayTournamentData,
        AllTournaments = _ctx.profileData.AllTournamentsCtx.AllTournaments,
        PlayTournamentGameCommand = _ctx.tournaments.startNewTournamentParticipationCommand,
        TournamentGroupConfig = _ctx.tournamentGroupConfig,
        TournamentsParticipations = _ctx.profileData.AllTournamentsCtx.TournamentsParticipations,
        UiBuilderCtx = _ctx.UiBuilderCtx,
    })));

    void ShowComeBackLater()
    {
        _noMoneyComeBackLaterPopup?.Dispose();
        _noMoneyComeBackLaterPopup = AddUnsafe(_ctx.UiBuilderCtx.Open(() => new OneButtonPopupEntity(new()
        {
            viewPrefab = _ctx.UiBuilderCtx.ContentStorage.PopupViews.NoMoneyComeBackLaterView,
            buttonClickCommand = _closeNoMoneyComeBackLater,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        })));
    }
}
