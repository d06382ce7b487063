using Velkor.Framework.Utilities;

namespace Velkor.Zentrix.Location;

/// <summary>The player has refused before, so the system won't ask again: only its settings help.</summary>
public sealed class LocationNotAllowWithSettingsScreenView : LocationScreenView
{
    public required Button OpenSettingsButton { get; init; }

    public override void SetCtx(Ctx ctx)
    {
        base.SetCtx(ctx);
        OpenSettingsButton.Clicked += SystemUtilities.OpenApplicationSettings;
    }
}
