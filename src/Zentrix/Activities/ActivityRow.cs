using Velkor.Engine.Art;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Activities;

/// <summary>A tournament or challenge that the player took part in, with its status or result.</summary>
sealed class ActivityRow : Component
{
    public const float Height = 168;

    readonly Image _icon = Image(null).Size(112, 112).Rounded(CornerRadius.Small);
    readonly Node[] _placeBadges = [.. Enumerable.Range(1, 3).Select(place => Item($"place-{place}", 68).At(Anchor.BottomRight, 16, -14).Node)];
    readonly Label _title = Line("", Styles.Strong);
    readonly Image _clock = Icon("clock", 36, Palette.Soft);
    readonly Label _status = Line("", Styles.Small);
    readonly Label _prize = Line("", Styles.Number);
    readonly Label _date = Line("", Styles.Small);
    Action? _open;

    public ActivityRow()
    {
        var view = Row(
                Stack([_icon, .. _placeBadges]).Size(112, 112),
                Column(_title, Row(_clock, _status.Grow()).Gap(Spacing.Tiny)).Gap(Spacing.Tiny).Grow(),
                Column(_prize.AlignSelf(Align.End), _date.AlignSelf(Align.End)).Gap(Spacing.Tiny))
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(Height).On(Surfaces.Row).Named("Activity");
        MakeButton(view).Clicked += () => _open?.Invoke();
        view.Add(this);
    }

    public string Title => _title.Text;

    /// <summary>Rows are recycled: each call shows another activity.</summary>
    public ActivityRow Show(Participation participation, Action? open = null)
    {
        var isWaiting = participation.State.Value == ParticipationState.InProgress;
        Show(participation.Tournament.Game.Type.Icon, participation.Tournament.Name, App.Clock.ToLocal(participation.CreatedAt), $" - {participation.Number}", open);
        ShowStatus(isWaiting, participation.OwnBestPlace);
        if (isWaiting) _status.SetTerm("TournamentActivity.WaitingPlayers", participation.ParticipantCount, participation.Tournament.MaxParticipantCount);
        ShowPrize(isWaiting ? participation.Tournament.TotalPrize : participation.OwnPrize);
        return this;
    }

    /// <inheritdoc cref="Show(Participation, Action)"/>
    public ActivityRow Show(LeaderboardPeriod challenge, Action? open = null)
    {
        var isWaiting = challenge.State.Value < LeaderboardPeriodState.Results;
        // Not converted to local time: the period is the same for players everywhere.
        Show(challenge.Leaderboard.MainGame.Icon, challenge.Leaderboard.Name, challenge.StartTime, "", open);
        ShowStatus(isWaiting, challenge.OwnPlace.Value);
        ShowPrize(isWaiting ? challenge.Leaderboard.TotalPrize : challenge.OwnPrize.Value);
        return this;
    }

    void Show(Picture icon, string name, DateTime day, string number, Action? open)
    {
        _open = open;
        _icon.Picture = icon;
        _title.SetTerm(name);
        _date.SetTerm(() => $"#{Translate("Universal.Date", day)}{number}");
    }

    void ShowStatus(bool isWaiting, uint place)
    {
        _clock.Node.Active = isWaiting;
        _status.SetTerm(() => place == 0 ? "" : Translate("TournamentActivity.YourPlace", Ordinals.Of(place)));
        for (var i = 0; i < _placeBadges.Length; i++) _placeBadges[i].Active = !isWaiting && place == i + 1;
    }

    void ShowPrize(Prize prize) => _prize.Text = Amounts.Prize(prize.Cash, prize.Gems);
}
