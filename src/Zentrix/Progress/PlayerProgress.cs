using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

/// <summary>The player's levels: games bring experience, and each complete level has rewards to claim.</summary>
public sealed class PlayerProgress(Session session) : BaseDisposable
{
    const double UpdateProgressFromServerInMinutes = 10;
    const string Source = "trophy_road";

    Wish _claim = new();

    /// <summary>The whole road, the first level first.</summary>
    public IReadOnlyList<PlayerLevel> Levels { get; private set; } = [];

    /// <summary>How many levels are complete, and so the index of the one that is being filled.</summary>
    public ObservableValue<uint> CurrentLevel { get; } = new();

    /// <summary>How many levels have paid their rewards.</summary>
    public ObservableValue<uint> ClaimedLevel { get; } = new();

    /// <summary>What is gathered in the current level.</summary>
    public ObservableValue<uint> CurrentExp { get; } = new();

    /// <summary>The same from 0 to 100.</summary>
    public ObservableValue<float> CurrentExpPercent { get; } = new();

    /// <summary>The player has won experience in points. Only the roads of events count those.</summary>
    public ReactiveEvent<uint> PointsWon { get; } = new();

    /// <summary>The player has won experience as a part of a level, from 0 to 100.</summary>
    public ReactiveEvent<float> PercentWon { get; } = new();

    public async Task LoadAsync()
    {
        await UpdateAsync();
        AddUnsafe(new UpdateTimer(UpdateProgressFromServerInMinutes * 60, session.IsInMenu, UpdateAsync));
    }

    /// <summary>Takes over what an answer of the server says of the player's level.</summary>
    public void Apply(PlayerProgressResponseData answer)
    {
        // It counts what was claimed without an answer, so the next claim is another one.
        _claim = new();
        if (answer.levels is not null) Levels = [.. answer.levels.Select(Read)];
        ClaimedLevel.Value = answer.claimed_level;
        SetPosition(answer.current_level, answer.current_level_experience);
    }

    /// <summary>
    /// Adds a part of the current level; what is too much for it counts as the same part of the next. The server reckons the
    /// same, and has the last word.
    /// </summary>
    public void Gain(float percent)
    {
        if (percent <= 0) return;
        PercentWon.Notify(percent);
        if (Levels.Count == 0) return;
        var (level, experience) = (CurrentLevel.Value, CurrentExp.Value);
        for (var rest = percent; rest > 0 && level < Levels.Count;)
        {
            var needed = Levels[(int)level].Experience;
            var room = 100 - PercentOf(experience, needed);
            if (rest < room)
            {
                experience += (uint)(rest * needed / 100);
                break;
            }
            rest -= room;
            level++;
            experience = level < Levels.Count ? 0 : needed;
        }
        SetPosition(level, experience);
        session.Analytics.PlayerProgressExp(level, percent);
    }

    /// <summary>Claims the rewards of the next complete level. They are the player's by then; without an answer there are none.</summary>
    public async Task<IReadOnlyList<RewardItem>> ClaimNextAsync()
    {
        if (ClaimedLevel.Value >= Levels.Count)
        {
            Debug.LogError("Can't claim next level for trophy road. All levels already claimed!");
            return [];
        }
        var level = ClaimedLevel.Value;
        var claim = _claim = _claim.For(level);
        var answer = await session.AskAsync(() => session.Server.AskAsync<ClaimLevelResponseData>("trophy-road/claim/v2", wish: claim));
        if (answer is null)
        {
            await TryUpdateAsync();
            return [];
        }

        session.Wallet.Update(answer.balance, new() { Source = Source });
        var rewards = Levels[(int)level].Rewards;
        ClaimedLevel.Value = level + 1;
        Receive(rewards, Source);
        foreach (var reward in rewards)
            session.Analytics.PlayerProgressClaim(CurrentLevel.Value, ClaimedLevel.Value, reward.Amount, reward.AnalyticsName);
        return rewards;
    }

    /// <summary>Hands the player what the server has given them and the balance doesn't carry.</summary>
    /// <param name="rewards">Just claimed.</param>
    /// <param name="source">What they are for, for analytics.</param>
    /// <param name="dailyBonusDay">From 1, if it is for a day.</param>
    public void Receive(IEnumerable<RewardItem> rewards, string source, uint dailyBonusDay = 0)
    {
        foreach (var reward in rewards.Where(reward => reward.Amount > 0))
        {
            if (reward.Type == RewardItemType.Avatar)
            {
                OpenAvatar(reward.Id);
                session.Analytics.CurrencyEarn(source, reward.Amount, reward.AnalyticsName, 0, 1, dailyBonusDay);
            }
            else if (reward.Type == RewardItemType.Experience)
            {
                PointsWon.Notify((uint)reward.Amount);
            }
            else if (reward.Type == RewardItemType.ExperiencePercent)
            {
                var before = CurrentExpPercent.Value;
                Gain((float)reward.Amount);
                session.Analytics.CurrencyEarn(source, reward.Amount, reward.AnalyticsName, before, CurrentExpPercent.Value, dailyBonusDay);
            }
        }
    }

    void OpenAvatar(string id)
    {
        if (id == "")
        {
            Debug.LogError("Can't claim avatar reward with empty or null id!");
            return;
        }
        var (avatar, opened) = (RemoteFakeImages.AddressOf(id), session.Player.Inventory.OpenedAvatars);
        if (!session.Avatars.Has(avatar)) Debug.LogError($"Can't claim avatar with id:{avatar}! This id doesn't supported!");
        else if (!opened.Contains(avatar)) opened.Insert(0, avatar);
    }

    async Task UpdateAsync() => Apply(await Keep(session.Server.AskAsync<PlayerProgressResponseData>("trophy-road/info")));

    async Task TryUpdateAsync()
    {
        try
        {
            await UpdateAsync();
        }
        catch (Exception)
        {
            // The connection has logged it, and the next update comes.
        }
    }

    void SetPosition(uint level, uint experience)
    {
        CurrentExp.Value = experience;
        CurrentExpPercent.Value = level < Levels.Count ? PercentOf(experience, Levels[(int)level].Experience) : 100;
        CurrentLevel.Value = level;
    }

    static float PercentOf(uint experience, uint needed) => needed == 0 ? 100 : Math.Min(experience * 100f / needed, 100);

    static PlayerLevel Read(PlayerLevelResponseData answer) =>
        new(answer.level, answer.experience, answer.is_secret, [.. (answer.rewards ?? []).Select(TryRead).OfType<RewardItem>()]);

    /// <summary>One that this version doesn't know is given all the same, only not shown.</summary>
    static RewardItem? TryRead(RewardItemResponseData answer)
    {
        try
        {
            return RewardItem.Read(answer);
        }
        catch (InvalidDataException error)
        {
            Debug.LogException(error);
            return null;
        }
    }
}
