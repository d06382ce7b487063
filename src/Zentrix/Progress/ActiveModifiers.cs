using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Progress;

/// <summary>The player's bonuses that run for a limited time, each until it is over.</summary>
public sealed class ActiveModifiers : BaseDisposable
{
    readonly ObservableList<Modifier> _modifiers = new();

    /// <param name="running">What the server says when the player comes.</param>
    public ActiveModifiers(IEnumerable<ProfileGetResponseData.ActiveModifierResponseData> running)
    {
        foreach (var row in running)
        {
            if (row.type != "medal_multiplier")
            {
                Debug.LogError($"Modifier with type=\"{row.type}\" not supported!");
                continue;
            }
            var start = Math.Clamp(row.started_at, 0, DateTimeOffset.MaxValue.ToUnixTimeSeconds());
            var modifier = new Modifier(DateTimeOffset.FromUnixTimeSeconds(start)) { type = ModifierType.MedalModifier };
            _modifiers.Add(modifier);
            Prolong(modifier, row.amount, row.duration);
        }
    }

    public ReadOnlyObservableList<Modifier> Modifiers => _modifiers;

    /// <summary>More of the same makes a bonus longer, another amount takes its place.</summary>
    public void AddOrUpdate(ModifierGain update)
    {
        var last = _modifiers.FirstOrDefault(modifier => modifier.type == update.type);
        var modifier = last?.amount.Value == update.amount ? last : new Modifier(App.Clock.UtcNow) { type = update.type };
        last?.timer?.Dispose();
        if (last is null) _modifiers.Add(modifier);
        else _modifiers[_modifiers.IndexOf(last)] = modifier;
        Prolong(modifier, update.amount, update.durationInSeconds);
    }

    protected override void OnDispose()
    {
        foreach (var modifier in _modifiers) modifier.timer?.Dispose();
    }

    void Prolong(Modifier modifier, uint amount, double seconds)
    {
        modifier.amount.Value = amount;
        modifier.durationInSeconds.Value += seconds;
        modifier.enabled.Value = true;
        // Longer than the calendar, it never ends.
        if (modifier.durationInSeconds.Value >= (DateTimeOffset.MaxValue - modifier.startDateTime).TotalSeconds) return;
        modifier.timer = App.Clock.At(modifier.startDateTime.AddSeconds(modifier.durationInSeconds.Value), () =>
        {
            modifier.enabled.Value = false;
            _modifiers.Remove(modifier);
        });
    }
}
