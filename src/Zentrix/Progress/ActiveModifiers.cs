/*
 * Keeps the temporary bonuses of the profile in an observable list and schedules the removal of
 * each. The constructor feeds its rows through Add, the same way later bonuses come in, so none
 * enters the list without a timer for its end. Rows of a type other than medal_multiplier are
 * logged and skipped.
 */
using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Progress;

/// <summary>The player's temporary bonuses. Each one is removed when it expires.</summary>
public sealed class ActiveModifiers : BaseDisposable
{
    readonly ObservableList<Modifier> _modifiers = new();

    public ActiveModifiers(IEnumerable<ProfileGetResponseData.ActiveModifierResponseData> modifiers)
    {
        foreach (var row in modifiers)
        {
            if (row.Type == "medal_multiplier") Add(new(ModifierType.MedalModifier, row.Amount, ReadEnd(row)));
            else Log.Error($"Modifier with type=\"{row.Type}\" not supported!");
        }
    }

    public IReadOnlyObservableList<Modifier> Modifiers => _modifiers;

    public void Add(Modifier modifier)
    {
        _modifiers.Add(modifier);
        // An early Remove doesn't cancel this timer, which then calls Remove once more.
        Own(App.Clock.At(modifier.End, () => Remove(modifier)));
    }

    public void Remove(Modifier modifier) => _modifiers.Remove(modifier);

    // Clamped, because very long bonuses exceed the range of dates.
    static DateTimeOffset ReadEnd(ProfileGetResponseData.ActiveModifierResponseData row) =>
        DateTimeOffset.UnixEpoch.AddSeconds(Math.Clamp(row.StartedAt + row.Duration, 0, DateTimeOffset.MaxValue.ToUnixTimeSeconds()));
}
