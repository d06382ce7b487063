using Velkor.Zentrix.Account;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

/// <summary>The player's levels. Players earn experience in games, and claim rewards for each completed level.</summary>
public sealed partial class PlayerProgress : BaseDisposable
{
    const double MinutesBetweenUpdates = 10;

    readonly Session _session;
    readonly PlayerProfile _profile;
    readonly PollingTimer _updates;

    public PlayerProgress(Session session, PlayerProfile profile)
    {
        (_session, _profile) = (session, profile);
        _updates = Own(new PollingTimer(MinutesBetweenUpdates * 60, session.IsInMenu, LoadAsync));
    }

    /// <summary>All levels, in ascending order.</summary>
    public IReadOnlyList<PlayerLevel> Levels { get; private set; } = [];

    /// <summary>Number of completed levels, which is also the index of the level in progress.</summary>
    public ObservableValue<uint> CurrentLevel { get; } = new();

    /// <summary>Number of levels whose rewards were claimed.</summary>
    public ObservableValue<uint> ClaimedLevel { get; } = new();

    /// <summary>Experience in the current level.</summary>
    public ObservableValue<uint> CurrentExp { get; } = new();

    /// <summary>Progress in the current level, from 0 to 100.</summary>
    public ObservableValue<float> CurrentExpPercent { get; } = new();

    /// <summary>Raised when the player wins experience in points, which only count in events with their own levels.</summary>
    public ReactiveEvent<uint> PointsWon { get; } = new();

    /// <summary>Raised when the player wins experience in percent of a level, from 0 to 100.</summary>
    public ReactiveEvent<float> PercentWon { get; } = new();

    public async Task LoadAsync()
    {
        var claimed = ClaimedLevel.Value;
        var response = await WhileAlive(_session.Server.RequestAsync<PlayerProgressResponseData>("trophy-road/info"));
        // The response is outdated if a reward was claimed meanwhile. That claim reloads the level itself.
        if (ClaimedLevel.Value == claimed) Apply(response);
    }

    /// <summary>Applies a response with the player's level.</summary>
    public void Apply(PlayerProgressResponseData response)
    {
        if (response.Levels is not null) Levels = [.. response.Levels.Select(Read)];
        ClaimedLevel.Value = response.ClaimedLevel;
        SetPosition(response.CurrentLevel, response.CurrentLevelExperience);
    }

    /// <summary>
    /// Reloads the level after the player has won experience, in percent of a level from 0 to 100. The server calculates the new total.
    /// </summary>
    public async Task GainAsync(float percent)
    {
        if (percent <= 0) return;
        await _updates.UpdateAsync();
        ReportGain(percent);
    }

    void ReportGain(float percent)
    {
        PercentWon.Notify(percent);
        _session.Analytics.PlayerProgressExp(CurrentLevel.Value, percent);
    }

    void SetPosition(uint level, uint experience)
    {
        CurrentExp.Value = experience;
        CurrentExpPercent.Value = level < Levels.Count ? PercentOf(experience, Levels[(int)level].Experience) : 100;
        CurrentLevel.Value = level;
    }

    static float PercentOf(uint experience, uint needed) => needed == 0 ? 100 : Math.Min(experience * 100f / needed, 100);

    static PlayerLevel Read(PlayerLevelResponseData response) =>
        new(response.Level, response.Experience, response.IsSecret, [.. (response.Rewards ?? []).Select(TryRead).OfType<RewardItem>()]);

    /// <summary>Rewards of an unknown type aren't shown, but the player still receives them.</summary>
    static RewardItem? TryRead(RewardItemResponseData response) => Guard.Try(() => RewardItem.Read(response));
}
