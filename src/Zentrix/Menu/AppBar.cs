using Velkor.Engine.Sound;
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Menu;

/// <summary>The strip above the menu: who the player is, how far they have come, and what they own.</summary>
sealed class AppBar : Component
{
    public const float Height = Room.AppBar;

    public AppBar(Session session, LevelRoad road)
    {
        var avatar = new AvatarView(120);
        var (gems, tokens) = (Line("", Styles.Number), Line("", Styles.Number));
        var balance = session.Wallet.BalanceData;
        var exactGems = new ExactGems(balance.GemsBalance);
        var gemsPurse = Press(Purse("gem", gems));
        gemsPurse.Clicked += () => exactGems.Node.Active = true;
        exactGems.Node.SetParent(gemsPurse);
        Row(avatar, new LevelButton(road), Spacer(), gemsPurse, Purse("token", tokens)).Gap(Room.Medium).Pad((Room.Side, 0)).DockTop(Height).Named("AppBar").Add(this);

        avatar.Show(session.Avatars, session.Player.avatarImage);
        var formatter = new NumericalFormatter();
        Node.Own(balance.GemsBalance.Subscribe(amount => gems.Text = formatter.Format(amount)));
        Node.Own(balance.HardBalance.Balance.Subscribe(amount => tokens.Text = $"{amount:N2}"));
        HearRises(balance.GemsBalance, Clips.Gem);
        HearRises(balance.HardBalance.Balance, Clips.Coin);
    }

    static Node Purse(string currency, Label amount) =>
        Row(Item(currency, 64), amount).Gap(Room.Small).Pad(new(Room.Small, 0, Room.Medium, 0)).Height(88)
            .On(Surfaces.Well with { Radius = Corners.Full }).Named(currency);

    void HearRises<T>(ReadOnlyObservableValue<T> amount, Clip clip) where T : IComparable<T>
    {
        var last = amount.Value;
        Node.Own(amount.SubscribeToChanges(now =>
        {
            if (now.CompareTo(last) > 0) App.Sounds.PlayOnce(clip);
            last = now;
        }));
    }
}
