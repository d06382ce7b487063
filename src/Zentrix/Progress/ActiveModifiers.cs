using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Progress;

/// <summary>The player's bonuses that run for a limited time, each until it is over.</summary>
public sealed class ActiveModifiers : BaseDisposable
{
    readonly ObservableList<Modifier> _modifiers = new();

    public ActiveModifiers(IEnumerable<ProfileGetResponseData.ActiveModifierResponseData> running)
    {
        foreach (var row in running)
        {
            if (row.Type != "medal_multiplier")
            {
                Log.Error($"Modifier with type=\"{row.Type}\" not supported!");
                continue;
            }
            var start = Math.Clamp(row.StartedAt, 0, DateTimeOffset.MaxValue.ToUnixTimeSeconds());
            var modifier = new Modifier(DateTimeOffset.FromUnixTimeSeconds(start)) { Type = ModifierType.MedalModifier };
            _modifiers.Add(modifier);
            Prolong(modifier, row.Amount, row.Duration);
        }
    }

    public ReadOnlyObservableList<Modifier> Modifiers => _modifiers;

    /// <summary>More of the same makes a bonus longer, another amount takes its place.</summary>
    public void AddOrUpdate(ModifierGain update)
    {
        var last = _modifiers.FirstOrDefault(modifier => modifier.Type == update.Type);
        var modifier = last?.Amount.Value == update.Amount ? last : new Modifier(App.Clock.UtcNow) { Type = update.Type };
        last?.Timer?.Dispose();
        if (last is null) _modifiers.Add(modifier);
        else _modifiers[_modifiers.IndexOf(last)] = modifier;
        Prolong(modifier, update.Amount, update.DurationInSeconds);
    }

    protected override void OnDispose()
    {
        foreach (var modifier in _modifiers) modifier.Timer?.Dispose();
    }

    void Prolong(Modifier modifier, uint amount, double seconds)
    {
        modifier.Amount.Value = amount;
        modifier.DurationInSeconds.Value += seconds;
        modifier.Enabled.Value = true;
        // Longer than the calendar, it never ends.
        if (modifier.DurationInSeconds.Value >= (DateTimeOffset.MaxValue - modifier.StartedAt).TotalSeconds) return;
        modifier.Timer = App.Clock.At(modifier.StartedAt.AddSeconds(modifier.DurationInSeconds.Value), () =>
        {
            modifier.Enabled.Value = false;
            _modifiers.Remove(modifier);
        });
    }
}
