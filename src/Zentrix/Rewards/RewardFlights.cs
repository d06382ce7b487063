using System.Numerics;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Rewards;

/// <summary>Lets what was won fly from where it was earned to where the player keeps it.</summary>
public sealed class RewardFlights(Session session)
{
    const int Pieces = 8;
    const double BurstSeconds = 0.26;
    const double FlightSeconds = 0.42;
    const double SecondsBetweenPieces = 0.045;
    const double SecondsBetweenRewards = 0.16;

    static readonly ParticleStyle Sparks = ParticleStyles.Sparks(90, Palette.White, Palette.GoldLight, Palette.Gold);

    /// <summary>Where they can't be seen, nothing flies.</summary>
    public RewardGoals? Goals { get; set; }

    /// <summary>The player has set off for a game, and isn't back yet.</summary>
    public Func<bool> IsPlaying { get; init; } = () => false;

    /// <summary>Lets in what was won behind other screens, and ends when the player has seen it come and has nothing else open.</summary>
    public async Task BringPrizesAsync()
    {
        // The last of those screens may be about to go.
        await App.Clock.Unscaled.Delay();
        // Goes on in the moment of arrival, before the counters begin to count by themselves.
        var arrival = new TaskCompletionSource();
        using (session.Wallet.IsExpecting.Subscribe(isExpecting =>
        {
            if (!isExpecting) arrival.TrySetResult();
        })) await arrival.Task;
        if (Goals is not { IsRunning: true } goals) return;
        RewardItem[] prizes = [new(RewardItemType.Gems, goals.Gems.Gain), new(RewardItemType.Cash, goals.Cash.Gain)];
        await FlyAsync([.. prizes.Where(prize => prize.Amount > 0)], [goals.Node.Parent!]);
        // What follows the loading screen comes at once.
        while (goals.IsRunning && (goals.Gems.IsRising || goals.Cash.IsRising || IsBusy(goals)))
            await App.Clock.Unscaled.Delay(session.IsLoading ? 0 : RewardGoals.SecondsToRead);
    }

    /// <summary>
    /// Nobody waits for prizes: the player may have opened something meanwhile, be on the way into a game, or press what leads there.
    /// </summary>
    bool IsBusy(RewardGoals goals) =>
        App.Pointer.IsDown || IsPlaying() || session.IsLoading || session.HasNotices || goals.Node.FindAbove<AppScreen>() is { IsTopmost: false };

    /// <summary>Lets the counters rise with each piece that arrives, by what the balances have gained.</summary>
    public async Task FlyAsync(IReadOnlyList<RewardItem> rewards, IReadOnlyList<Node> from)
    {
        if (rewards.Count == 0 || Goals is not { IsRunning: true } goals) return;
        using var isForward = goals.BringForward();
        App.Sounds.PlayOnce(rewards.Any(reward => reward.Type == RewardItemType.Cash) ? Clips.CoinsShower : Clips.PrizeReveal);
        var sky = goals.Node.Parent!.AddChild("Rewards").Fill().OnLayer(ScreenLayer.Rewards);
        await Task.WhenAll([.. rewards.Select((reward, i) =>
            FlyAsync(goals, reward, CenterOf(from[Math.Min(i, from.Count - 1)]), sky, i * SecondsBetweenRewards))]);
        sky.Destroy();

        // The player may have closed what showed it before the server answered.
        Vector2 CenterOf(Node shown) => (shown.IsAlive ? shown : sky).ScreenRect.Center;
    }

    async Task FlyAsync(RewardGoals goals, RewardItem reward, Vector2 from, Node sky, double delay)
    {
        var (goal, counter) = reward.Type switch
        {
            RewardItemType.Gems => (goals.Gems.Node, goals.Gems),
            RewardItemType.Cash => (goals.Cash.Node, goals.Cash),
            RewardItemType.Avatar => (goals.Avatar, null),
            _ => (goals.Level, (BalanceCounter?)null),
        };
        var pieces = reward.Type == RewardItemType.Avatar ? 1 : Pieces;
        counter?.Expect(pieces);
        using var experience = goal == goals.Level ? goals.Experience.Take() : null;
        await App.Clock.Unscaled.Delay(delay);
        var sparks = new Node("Sparks") { Parent = sky, WorldPosition = from };
        sparks.Add(new Particles { Style = Sparks, AutoPlay = true, IsUnscaled = true });
        await Task.WhenAll([.. Enumerable.Range(0, pieces).Select(async i =>
        {
            var piece = RewardTile.BuildPicture(session.Avatars, reward with { IconId = "" }, pieces == 1 ? 140 : 84);
            piece.SetParent(sky);
            await FlyAsync(piece, from, StepOut(i), goal, i * SecondsBetweenPieces);
            counter?.Receive();
            // The level fills while the others still come in.
            experience?.Dispose();
        })]);
        if (counter is null) App.Sounds.PlayOnce(Clips.Success);
    }

    /// <summary>Out of the present first, then to the goal. Time alone says when it is there, so it always arrives.</summary>
    static async Task FlyAsync(Node piece, Vector2 from, Vector2 step, Node goal, double delay)
    {
        Burst(piece, from, from + step);
        await App.Clock.Unscaled.Delay(BurstSeconds + delay);
        Haptics.Play(HapticTypes.SoftImpact);
        Fly(piece, from + step, from + 3 * step, goal.ScreenRect.Center);
        await App.Clock.Unscaled.Delay(FlightSeconds);
        Haptics.Play(HapticTypes.MediumImpact);
        piece.Destroy();
    }

    static void Burst(Node piece, Vector2 from, Vector2 to)
    {
        piece.WorldPosition = from;
        piece.MoveWorldTo(to, BurstSeconds).Ease(Ease.OutCubic).Unscaled();
        piece.ScaleTo(1, BurstSeconds).From(0.2f).Ease(Ease.OutBack).Unscaled();
    }

    /// <summary>In a bow, faster and faster.</summary>
    static void Fly(Node piece, Vector2 start, Vector2 bend, Vector2 end)
    {
        bend.Y = (start.Y + end.Y) / 2;
        App.Tweens.To(piece, _ => 0, (piece, part) => piece.WorldPosition = Vector2.Lerp(
            Vector2.Lerp(start, bend, part), Vector2.Lerp(bend, end, part), part), 1f, FlightSeconds).Ease(Ease.InQuad).Unscaled();
        piece.ScaleTo(0.7f, FlightSeconds).Ease(Ease.InQuad).Unscaled();
    }

    /// <summary>All around, but no neat circle.</summary>
    static Vector2 StepOut(int piece)
    {
        var (sin, cos) = MathF.SinCos(piece * 2.4f);
        return new Vector2(cos, sin) * (70 + 35 * (piece % 3));
    }
}
