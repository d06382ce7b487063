using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Wallet;

namespace Velkor.Zentrix.Menu.AppBar;

/// <summary>The strip above the menu: who the player is, and what the player owns.</summary>
public sealed class AppBarScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Node UiRoot { get; init; }
        public required Template<AppBarScreenView> ViewPrefab { get; init; }
        public required ReadOnlyObservableValue<string?> AvatarImage { get; init; }
        public required IBalanceData BalanceData { get; init; }

        /// <summary>Without it the avatar is no button.</summary>
        public ObservableCommand? OpenProfileSettingsScreenCommand { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public AppBarScreenEntity(Ctx ctx)
    {
        var view = AttachComponent(ctx.UiRoot.Instantiate(ctx.ViewPrefab));
        view.AvatarView.Show(ctx.UiBuilderCtx.SpritesStorage, ctx.AvatarImage);
        view.SetCtx(new() { BalanceData = ctx.BalanceData, OpenProfileSettingsScreenCommand = ctx.OpenProfileSettingsScreenCommand });
    }
}
