/*
 * Manages the expiry of bonuses in a list that belongs to the caller, and changes that list
 * directly. The constructor starts a timer for each bonus already there, then listens for updates.
 * AddOrUpdate extends, replaces or adds a bonus and starts its timer anew; when the timer fires,
 * the bonus is disabled and removed.
 */
namespace Velkor.Zentrix.Progress;

/// <summary>Ends each bonus in time. More of the same makes it longer, another amount takes its place.</summary>
public sealed class ActiveModifiersPm : BaseDisposable
{
    readonly ObservableList<ModifierData> _activeModifiers;

    public readonly record struct Ctx
    {
        public required ObservableList<ModifierData> activeModifiers { get; init; }
        public required ReadOnlyObservableCommand<ModifierUpdateData> addOrUpdateModifierCommand { get; init; }
    }

    public ActiveModifiersPm(Ctx ctx)
    {
        _activeModifiers = ctx.activeModifiers;
        foreach (var modifier in _activeModifiers) StartExpiry(modifier);
        AddUnsafe(ctx.addOrUpdateModifierCommand.Subscribe(AddOrUpdate));
    }

    protected override void OnDispose()
    {
        // A bonus too long to expire may have no timer.
        foreach (var modifier in _activeModifiers) modifier.timer?.Dispose();
    }

    void AddOrUpdate(ModifierUpdateData update)
    {
        var last = _activeModifiers.FirstOrDefault(modifier => modifier.type == update.type);
        // With 60 seconds of amount 2, another 30 of amount 2 make 90, counted from the original
        // start. With 30 of amount 3 instead, a new bonus starts now and lasts 30; the rest of the
        // old one is lost.
        var modifier = last?.amount.Value == update.amount ? last : new ModifierData(App.Clock.UtcNow) { type = update.type };
        modifier.amount.Value = update.amount;
        modifier.durationInSeconds.Value += update.durationInSeconds;
        modifier.enabled.Value = true;

        // Otherwise the old timer would still remove an extended bonus at its earlier end.
        last?.timer?.Dispose();
        if (last is null) _activeModifiers.Add(modifier);
        else _activeModifiers[_activeModifiers.IndexOf(last)] = modifier;
        StartExpiry(modifier);
    }

    void StartExpiry(ModifierData modifier)
    {
        // Checked before the end is computed, because AddSeconds throws when the date goes past
        // the maximum.
        var duration = modifier.durationInSeconds.Value;
        // Longer than the calendar, it never ends.
        if (duration >= (DateTimeOffset.MaxValue - modifier.startDateTime).TotalSeconds) return;
        modifier.timer = App.Clock.At(modifier.startDateTime.AddSeconds(duration), () =>
        {
            modifier.enabled.Value = false;
            _activeModifiers.Remove(modifier);
        });
    }
}
