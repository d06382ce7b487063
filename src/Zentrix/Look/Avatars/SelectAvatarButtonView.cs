using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Look.Avatars;

/// <summary>One of several avatars to choose from.</summary>
public sealed class SelectAvatarButtonView : BaseViewBehaviour
{
    public required AvatarView AvatarView { get; init; }
    public required Button Button { get; init; }

    /// <summary>First the look at rest, then that of the chosen one.</summary>
    public required StatesSwitcher StatesSwitcher { get; init; }

    public readonly record struct Ctx
    {
        public required RemoteSpritesStorage spritesStorage { get; init; }

        /// <summary>The one that this button stands for.</summary>
        public required string avatarImage { get; init; }

        /// <summary>The chosen one, shared by all buttons.</summary>
        public required ObservableValue<string?> newAvatarImage { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        AvatarView.SetCtx(ctx.spritesStorage, new ObservableValue<string?>(ctx.avatarImage));
        Node.Own(ctx.newAvatarImage.Subscribe(chosen => StatesSwitcher.SwitchTo(chosen == ctx.avatarImage ? 1 : 0)));
        Button.Clicked += () => ctx.newAvatarImage.Value = ctx.avatarImage;
    }
}
