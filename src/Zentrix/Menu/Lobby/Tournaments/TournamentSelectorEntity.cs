using Velkor.Framework.Localization;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Help;
using Velkor.Zentrix.Menu.Lobby.Challenges;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Menu.Lobby.Tournaments;

/// <summary>Lets the player choose a tournament of one game, until the player goes back to the games.</summary>
public sealed class TournamentSelectorEntity : BaseDisposable
{
    const string CONTEXT_SOURCE = "combined_main";

    readonly Ctx _ctx;
    readonly TournamentSelectorView _view;
    readonly ObservableCommand<TournamentInfoData> _playCommand;
    readonly ObservableCommand<TournamentInfoData> _showInfoCommand;

    public readonly record struct Ctx
    {
        public required Template<TournamentSelectorView> ViewTemplate { get; init; }
        public required Node Root { get; init; }
        public required GameType ActiveGameType { get; init; }
        public required ReadOnlyObservableValue<TournamentGroupConfig> TournamentGroupConfig { get; init; }
        public required ObservableCommand BackToLobbyCommand { get; init; }
        public required ReadOnlyObservableList<TournamentInfoData> AllTournaments { get; init; }
        public required ObservableCommand RefreshTournamentsUiListCommand { get; init; }
        public required ObservableCommand<TournamentInfoData> PlayInTournamentCommand { get; init; }
        public required ObservableValue<TournamentInfoData?> LastPlayTournamentData { get; init; }
        public required ActivitiesCtx ActivitiesCtx { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public TournamentSelectorEntity(Ctx ctx)
    {
        _ctx = ctx;
        _playCommand = AddUnsafe(new ObservableCommand<TournamentInfoData>());
        _showInfoCommand = AddUnsafe(new ObservableCommand<TournamentInfoData>());
        AddUnsafe(_playCommand.Subscribe(OnPlayInTournament));
        AddUnsafe(_showInfoCommand.Subscribe(OnShowInfo));

        _view = AttachComponent(ctx.Root.Instantiate(ctx.ViewTemplate));
        _view.GameIcon.Picture = ctx.ActiveGameType.Icon;
        _view.Node.Own(_view.GameTypeLabel.FromLocalizedText(ctx.ActiveGameType.Title));
        _view.BackButton.Bind(ctx.BackToLobbyCommand);
        _view.MiniTutorialButton.Node.Active = ctx.ActiveGameType.Help.Count > 0;
        _view.MiniTutorialButton.Clicked += () => Open(new GameHelpScreen(ctx.ActiveGameType));
        _view.ChallengesBarWidget.SetCtx(ctx.ActivitiesCtx);
        UpdateTournamentsList();
        AddUnsafe(ctx.RefreshTournamentsUiListCommand.Subscribe(UpdateTournamentsList));
    }

    void UpdateTournamentsList()
    {
        var areFreeOnesVisible = _ctx.TournamentGroupConfig.Value.IsAdsTournamentsVisible;
        var entries = _ctx.AllTournaments
            .Where(entry => entry.MultipassData.game.type == _ctx.ActiveGameType && (areFreeOnesVisible || !entry.IsAdsEntry))
            .OrderBy(entry => entry.MultipassData.orderIndex)
            .ToList();
        _view.EmptyMessage.Active = entries.Count == 0;
        _view.TournamentsListWidget.SetCtx(entries, new TournamentItemWidget.Ctx
        {
            PlayInTournamentCommand = _playCommand,
            ShowInfoCommand = _showInfoCommand,
        });
    }

    void OnPlayInTournament(TournamentInfoData entry)
    {
        entry.ContextSource = CONTEXT_SOURCE;
        _ctx.LastPlayTournamentData.Value = entry;
        _ctx.PlayInTournamentCommand.Execute(entry);
    }

    void OnShowInfo(TournamentInfoData entry) => Open(new HowToPlayScreen(entry.MultipassData));

    void Open(AppScreen screen) => AttachComponent(screen).Node.SetParent(_ctx.UiBuilderCtx.UiRoot);
}
