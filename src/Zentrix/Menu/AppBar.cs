using Velkor.Engine.Layout;
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Menu;

/// <summary>The bar above the menu: the player's avatar, level and balances.</summary>
sealed class AppBar : Component
{
    public const float Height = Spacing.AppBar;

    readonly Node _balanceArea;
    readonly Node _balances;

    /// <summary>If <paramref name="openShop"/> is null, the cash counter has no plus button.</summary>
    public AppBar(Session session, LevelRoad road, RewardFlights flights, Action openSettings, Action? openShop = null)
    {
        var avatar = new AvatarView(120);
        MakeButton(avatar).Clicked += openSettings;
        var level = new LevelButton(road) { CanAnimate = () => CanAnimate() && !flights.Targets!.ExperienceFlights.IsHeld.Value };
        var formatter = new NumericalFormatter();
        var gems = new BalanceCounter("gem", Clips.Gem, amount => formatter.Format((uint)amount)) { CanAnimate = CanAnimate };
        var cash = new BalanceCounter("cash", Clips.Coin, amount => $"{amount:N2}") { CanAnimate = CanAnimate };
        var exactGems = new ExactGemsTooltip(session.Wallet.Gems);
        MakeButton(gems).Clicked += () => exactGems.Node.Active = true;
        exactGems.Node.SetParent(gems);
        if (openShop is not null)
        {
            Stack(Icon("plus", 32, Palette.OnGold)).Size(52, 52).On(Surfaces.Gold.Rounded.Flat).SetParent(cash);
            MakeButton(cash).Clicked += openShop;
        }
        _balances = Row(gems, cash).Gap(Spacing.Medium).FitWidth().FitHeight().Over(Anchor.Right);
        _balanceArea = Stack(_balances).Grow();
        Row(avatar, level, _balanceArea).Gap(Spacing.Medium).Pad((Spacing.Side, 0)).DockTop(Height).Named("AppBar").Add(this);

        avatar.Show(session.Avatars, session.Player.AvatarImage);
        Node.Own(session.Wallet.Gems.Subscribe(amount => gems.Balance = amount));
        Node.Own(session.Wallet.Cash.Subscribe(amount => cash.Balance = amount));
        flights.Targets = Node.Add(new RewardTargets { Gems = gems, Cash = cash, Level = level, Avatar = avatar });

        // Gains wait for the animation of a claimed reward, and until the player can see the counters.
        bool CanAnimate() => !session.IsLoading && !road.Progress.IsClaiming && flights.Targets is { IsVisible: true };
    }

    /// <summary>Shrinks the balances if there isn't enough room for both.</summary>
    protected override void OnUpdate() => _balances.Scale = new(Math.Min(1, _balanceArea.Size.X / _balances.Size.X));
}
