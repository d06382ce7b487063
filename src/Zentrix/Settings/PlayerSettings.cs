/*
 * Binds the player's two flags to local storage and to the device. Each flag is restored first and
 * then watched for saving, and muting is connected only after that, so its handlers attach to
 * flags that already hold the stored values. The language passes straight through to Translations.
 */
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Storage;

namespace Velkor.Zentrix.Settings;

/// <summary>The player's settings for sounds and vibrations, stored per player, and for the language, stored per device.</summary>
public sealed class PlayerSettings : BaseDisposable
{
    const string SoundsDisabledKey = "SOUNDS_DISABLED";
    const string HapticsDisabledKey = "HAPTICS_DISABLED";

    public PlayerSettings(Session session)
    {
        (SoundsDisabled, HapticsDisabled) = (session.Player.SoundsDisabled, session.Player.HapticsDisabled);
        Restore(SoundsDisabled, SoundsDisabledKey, session.LocalStorage);
        Restore(HapticsDisabled, HapticsDisabledKey, session.LocalStorage);
        Own(SoundsDisabled.Subscribe(isDisabled => App.Sounds.IsMuted = isDisabled));
        Own(HapticsDisabled.Subscribe(isDisabled => App.Device.Haptics.IsMuted = isDisabled));
    }

    public ObservableValue<bool> SoundsDisabled { get; }

    public ObservableValue<bool> HapticsDisabled { get; }

    /// <summary>One of <see cref="Translations.Languages"/>. All texts update immediately.</summary>
    public string Language
    {
        get => Translations.Language;
        set => Translations.Language = value;
    }

    /// <summary>
    /// Sounds belong to App and not to this object, so they could otherwise play on after it is
    /// gone.
    /// </summary>
    protected override void OnDispose() => App.Sounds.StopAll();

    void Restore(ObservableValue<bool> isDisabled, string key, IKeyValueStorage storage)
    {
        // Must come before the load, or a flag moved into this storage would be missed at this
        // start.
        DeviceFlagMigration.Move(key, storage);
        isDisabled.Value = storage.Load(key, false);
        // Subscribed after the value is set, so restoring it doesn't write it back.
        Own(isDisabled.SubscribeToChanges(value => storage.Save(key, value)));
    }
}
