using Velkor.Engine.Sound;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Rewards;

/// <summary>How much the player has of a currency. It counts to each new balance, and what is still on its way doesn't count yet.</summary>
public sealed class BalanceCounter : Component
{
    const double CountingSeconds = 0.4;

    /// <summary>Two octaves; then a run begins anew.</summary>
    const int StepsOfRun = 10;

    readonly Label _text = Line("", Styles.Number);
    readonly Clip _rise;
    readonly Func<double, string> _format;
    double _coming;
    double _goal;
    double _shown;
    int _pieces;

    /// <param name="currency">Its picture.</param>
    /// <param name="rise">Is heard whenever there is more.</param>
    public BalanceCounter(string currency, Clip rise, Func<double, string> format)
    {
        (_rise, _format) = (rise, format);
        Row(Item(currency, 64), _text).Gap(Spacing.Small).Pad(new(Spacing.Small, 0, Spacing.Medium, 0)).Height(88)
            .On(Surfaces.Well.Rounded).Named(currency).Add(this);
    }

    public double Balance { get; set; }

    /// <summary>Until it is, nothing is added.</summary>
    public required Func<bool> IsInSight { get; init; }

    /// <summary>The player sees it count up, or is about to.</summary>
    public bool IsRising => Present - _shown > 0.001 && IsInSight();

    double Present => Math.Max(0, Balance - _coming);

    /// <summary>So much of the balance arrives later.</summary>
    public void Expect(double amount) => _coming += amount;

    /// <summary>So much of it has arrived.</summary>
    public void Receive(double amount) => _coming -= amount;

    protected override void OnCreated() => Show(_goal = Present);

    protected override void OnUpdate()
    {
        if (Math.Abs(Present - _goal) < 0.001 || (Present > _goal && !IsInSight())) return;
        var from = _shown;
        var to = Present;
        var isRise = to > _goal;
        _goal = to;
        App.Tweens.Kill(this);
        App.Tweens.To(this, _ => 0, (purse, part) => purse.Show(from + (to - from) * part), 1f, CountingSeconds).Unscaled();
        if (!isRise) return;
        PlayRise();
        Node.ScaleTo(1.1f, Pace.Slow).From(1).Ease(Ease.OutFlash).Unscaled();
    }

    /// <summary>What arrives in pieces climbs to the sound of the whole.</summary>
    void PlayRise()
    {
        if (_coming > 0.001)
        {
            App.Sounds.PlayOnce(Clips.RewardPiece, speed: Scale.SpeedOf(_pieces++ % StepsOfRun));
            return;
        }
        _pieces = 0;
        App.Sounds.PlayOnce(_rise);
    }

    void Show(double amount)
    {
        _shown = amount;
        _text.Text = _format(amount);
    }
}
