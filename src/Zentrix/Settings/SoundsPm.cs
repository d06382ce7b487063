/*
 * Connects the events in Ctx to App.Sounds. The constructor restores the stored flag and then
 * subscribes; after that a change of the flag is saved and mutes the output, while requests to
 * play or stop are passed on. Requests aren't filtered by the flag here: silence depends on
 * App.Sounds being muted.
 */
using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.Settings;

/// <summary>Plays what others ask for, unless the player wants no sound. That wish is kept for each player.</summary>
public sealed class SoundsPm : BaseDisposable
{
    const string SOUNDS_DISABLED = "SOUNDS_DISABLED";

    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required ObservableValue<bool> soundsDisabled { get; init; }
        public required IReadOnlyReactiveEvent<PlaySoundData> playSound { get; init; }
        public required IReadOnlyReactiveEvent<StopSoundData> stopSound { get; init; }
        public required IReadOnlyReactiveTrigger stopAllSounds { get; init; }

        /// <summary>The player's own local store.</summary>
        public required IKeyValueStorage keyValueStorage { get; init; }
    }

    public SoundsPm(Ctx ctx)
    {
        _ctx = ctx;
        // Has to run before the load, so that a flag it transfers is already found in the player's
        // store.
        PrefsToKeyValueStorageTransferTool.TryTransferBoolSave(SOUNDS_DISABLED, ctx.keyValueStorage);
        ctx.soundsDisabled.Value = ctx.keyValueStorage.Load(SOUNDS_DISABLED, false);
        AddUnsafe(ctx.soundsDisabled.Subscribe(OnSoundsDisabled));
        AddUnsafe(ctx.playSound.Subscribe(OnPlaySound));
        AddUnsafe(ctx.stopSound.Subscribe(data => App.Sounds.Stop(data.sound)));
        AddUnsafe(ctx.stopAllSounds.Subscribe(App.Sounds.StopAll));
    }

    /// <summary>
    /// App.Sounds is shared, so a looping sound could play on with no subscription left here to
    /// stop it.
    /// </summary>
    protected override void OnDispose() => App.Sounds.StopAll();

    void OnSoundsDisabled(bool isDisabled)
    {
        _ctx.keyValueStorage.Save(SOUNDS_DISABLED, isDisabled);
        App.Sounds.Muted = isDisabled;
    }

    static void OnPlaySound(PlaySoundData data)
    {
        // Loop and volume reach only the second branch; a one shot passes on nothing but its clip.
        if (data.isOneShot) App.Sounds.PlayOnce(data.sound);
        else App.Sounds.Play(data.sound, data.isLoop, data.volume);
    }
}
