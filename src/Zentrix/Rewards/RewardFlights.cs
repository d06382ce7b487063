using System.Numerics;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Rewards;

/// <summary>Animates rewards: icons fly from where they were won to the player's balances, level or avatar.</summary>
public sealed class RewardFlights(Session session)
{
    const int IconsPerReward = 8;
    const double BurstSeconds = 0.26;
    const double FlightSeconds = 0.42;
    const double SecondsBetweenIcons = 0.045;
    const double SecondsBetweenRewards = 0.16;

    static readonly ParticleStyle Sparks = ParticleStyles.Sparks(90, Palette.White, Palette.GoldLight, Palette.Gold);

    /// <summary>The targets. While they aren't visible, nothing is animated.</summary>
    public RewardTargets? Targets { get; set; }

    /// <summary>True from the entry into a game until the player is back.</summary>
    public Func<bool> IsPlaying { get; init; } = () => false;

    /// <summary>
    /// Animates the prizes that were won behind other screens. Completes when the counters have stopped and the player has nothing else
    /// open.
    /// </summary>
    public async Task AnimatePrizesAsync()
    {
        // Wait a frame, because the last of those screens may still be closing.
        await App.Clock.Unscaled.Delay();
        // Continues synchronously when the prizes have arrived, before the counters start by themselves.
        var arrival = new TaskCompletionSource();
        using (session.Wallet.IsExpectingPrize.Subscribe(isExpecting =>
        {
            if (!isExpecting) arrival.TrySetResult();
        }))
        {
            await arrival.Task;
        }
        if (Targets is not { IsRunning: true } targets) return;
        RewardItem[] prizes = [new(RewardItemType.Gems, targets.Gems.Gain), new(RewardItemType.Cash, targets.Cash.Gain)];
        await FlyAsync([.. prizes.Where(prize => prize.Amount > 0)], [targets.Node.Parent!]);
        // No delay during the loading screen, so that the next screen follows immediately.
        while (targets.IsRunning && (targets.Gems.IsRising || targets.Cash.IsRising || IsBusy(targets)))
            await App.Clock.Unscaled.Delay(session.IsLoading ? 0 : RewardTargets.SecondsToRead);
    }

    /// <summary>True while the player does something else: has a screen open, starts a game, or presses a button.</summary>
    bool IsBusy(RewardTargets targets) =>
        App.Pointer.IsDown || IsPlaying() || session.IsLoading || session.HasNotices || targets.Node.FindAbove<AppScreen>() is { IsTopmost: false };

    /// <summary>Animates the rewards. With each icon that arrives, the counters rise by a part of the balance's actual gain.</summary>
    public async Task FlyAsync(IReadOnlyList<RewardItem> rewards, IReadOnlyList<Node> from)
    {
        if (rewards.Count == 0 || Targets is not { IsRunning: true } targets) return;
        using var bar = targets.BringForward();
        App.Sounds.PlayOnce(rewards.Any(reward => reward.Type == RewardItemType.Cash) ? Clips.CoinsShower : Clips.PrizeReveal);
        var layer = targets.Node.Parent!.AddChild("Rewards").Fill().OnLayer(ScreenLayer.Rewards);
        await Task.WhenAll([.. rewards.Select((reward, i) =>
            FlyAsync(targets, reward, CenterOf(from[Math.Min(i, from.Count - 1)]), layer, i * SecondsBetweenRewards))]);
        layer.Destroy();

        // The player may have closed the source before the server responded.
        Vector2 CenterOf(Node source) => (source.IsAlive ? source : layer).ScreenRect.Center;
    }

    async Task FlyAsync(RewardTargets targets, RewardItem reward, Vector2 from, Node layer, double delay)
    {
        var (target, counter) = reward.Type switch
        {
            RewardItemType.Gems => (targets.Gems.Node, targets.Gems),
            RewardItemType.Cash => (targets.Cash.Node, targets.Cash),
            RewardItemType.Avatar => (targets.Avatar, null),
            _ => (targets.Level, (BalanceCounter?)null),
        };
        var iconCount = reward.Type == RewardItemType.Avatar ? 1 : IconsPerReward;
        counter?.Expect(iconCount);
        using var experience = target == targets.Level ? targets.ExperienceFlights.Acquire() : null;
        await App.Clock.Unscaled.Delay(delay);
        var sparks = new Node("Sparks") { Parent = layer, WorldPosition = from };
        sparks.Add(new Particles { Style = Sparks, AutoPlay = true, IsUnscaled = true });
        await Task.WhenAll([.. Enumerable.Range(0, iconCount).Select(async i =>
        {
            var icon = RewardTile.BuildPicture(session.Avatars, reward with { IconId = "" }, iconCount == 1 ? 140 : 84);
            icon.SetParent(layer);
            await FlyAsync(icon, from, GetBurstOffset(i), target, i * SecondsBetweenIcons);
            counter?.Receive();
            // The level starts to fill when the first icon arrives.
            experience?.Dispose();
        })]);
        if (counter is null) App.Sounds.PlayOnce(Clips.Success);
    }

    /// <summary>
    /// The icon bursts out of the source, then flies to the target. Timers rather than tweens decide when it has arrived, so that it always
    /// does.
    /// </summary>
    static async Task FlyAsync(Node icon, Vector2 from, Vector2 offset, Node target, double delay)
    {
        Burst(icon, from, from + offset);
        await App.Clock.Unscaled.Delay(BurstSeconds + delay);
        Haptics.Play(HapticType.SoftImpact);
        Fly(icon, from + offset, from + 3 * offset, target.ScreenRect.Center);
        await App.Clock.Unscaled.Delay(FlightSeconds);
        Haptics.Play(HapticType.MediumImpact);
        icon.Destroy();
    }

    static void Burst(Node icon, Vector2 from, Vector2 to)
    {
        icon.WorldPosition = from;
        icon.MoveWorldTo(to, BurstSeconds).Ease(Ease.OutCubic).Unscaled();
        icon.ScaleTo(1, BurstSeconds).From(0.2f).Ease(Ease.OutBack).Unscaled();
    }

    /// <summary>Follows a quadratic Bézier curve, accelerating.</summary>
    static void Fly(Node icon, Vector2 start, Vector2 control, Vector2 end)
    {
        control.Y = (start.Y + end.Y) / 2;
        App.Tweens.To(icon, _ => 0, (icon, part) => icon.WorldPosition = Vector2.Lerp(
            Vector2.Lerp(start, control, part), Vector2.Lerp(control, end, part), part), 1f, FlightSeconds).Ease(Ease.InQuad).Unscaled();
        icon.ScaleTo(0.7f, FlightSeconds).Ease(Ease.InQuad).Unscaled();
    }

    /// <summary>Spreads the icons irregularly around the source.</summary>
    static Vector2 GetBurstOffset(int index)
    {
        var (sin, cos) = MathF.SinCos(index * 2.4f);
        return new Vector2(cos, sin) * (70 + 35 * (index % 3));
    }
}
