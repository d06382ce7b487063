/*
 * Keeps the bar's texts in step with the player's balances and plays a sound when one of them
 * rises. SetCtx makes all the subscriptions and gives them to the node to own. The gems appear
 * twice: shortened by the formatter in the bar, and in full in FullGemsView, which a press opens.
 */
using Velkor.Engine.Sound;
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions.Wallet;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Menu.AppBar;

public sealed class AppBarScreenView : BaseViewBehaviour
{
    readonly NumericalFormatter _numericalFormatter = new();

    public required AvatarView AvatarView { get; init; }
    public required Label GemsCurrencyText { get; init; }
    public required Label HardCurrencyText { get; init; }
    public required Button OpenFullGemsViewButton { get; init; }
    public required AppBarFullGemsView FullGemsView { get; init; }

    public readonly record struct Ctx
    {
        public required IBalanceData BalanceData { get; init; }
        public required ObservableCommand? OpenProfileSettingsScreenCommand { get; init; }
    }

    /// <summary>
    /// Call it once for each view: a second call would add the subscriptions and the click handler
    /// again, and each rise would sound twice.
    /// </summary>
    public void SetCtx(Ctx ctx)
    {
        var balance = ctx.BalanceData;
        Node.Own(balance.HardBalance.Balance.Subscribe(tokens => HardCurrencyText.Text = $"{tokens:N2}"));
        Node.Own(balance.GemsBalance.Subscribe(gems => GemsCurrencyText.Text = _numericalFormatter.Format(gems)));
        HearRises(balance.HardBalance.Balance, Clips.Coin);
        HearRises(balance.GemsBalance, Clips.Gem);
        FullGemsView.SetCtx(balance.GemsBalance);
        OpenFullGemsViewButton.Clicked += () => FullGemsView.Node.Active = true;
        if (ctx.OpenProfileSettingsScreenCommand is { } openProfile) Kit.Press(AvatarView).Bind(openProfile);
    }

    void HearRises<T>(ReadOnlyObservableValue<T> amount, Clip clip) where T : IComparable<T>
    {
        // Starts from the present value, so being told that same value first makes no sound. It
        // follows falls too: from 10 to 15 sounds, 15 to 5 is silent, and 5 to 8 sounds again.
        var last = amount.Value;
        Node.Own(amount.Subscribe(now =>
        {
            if (now.CompareTo(last) > 0) App.Sounds.PlayOnce(clip);
            last = now;
        }));
    }
}
