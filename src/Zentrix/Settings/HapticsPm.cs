using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.Settings;

/// <summary>Lets the device vibrate when others ask for it, unless the player wants none of it. That wish is kept for each player.</summary>
public sealed class HapticsPm : BaseDisposable
{
    const string HAPTICS_DISABLED = "HAPTICS_DISABLED";

    public readonly record struct Ctx
    {
        public required IReadOnlyReactiveEvent<HapticTypes> callHaptic { get; init; }
        public required ObservableValue<bool> hapticsDisabled { get; init; }

        /// <summary>The player's own local store.</summary>
        public required IKeyValueStorage keyValueStorage { get; init; }
    }

    public HapticsPm(Ctx ctx)
    {
        PrefsToKeyValueStorageTransferTool.TryTransferBoolSave(HAPTICS_DISABLED, ctx.keyValueStorage);
        ctx.hapticsDisabled.Value = ctx.keyValueStorage.Load(HAPTICS_DISABLED, false);
        AddUnsafe(ctx.hapticsDisabled.Subscribe(isDisabled =>
        {
            ctx.keyValueStorage.Save(HAPTICS_DISABLED, isDisabled);
            App.Device.Haptics.Muted = isDisabled;
        }));
        AddUnsafe(ctx.callHaptic.Subscribe(Haptics.Play));
    }
}
