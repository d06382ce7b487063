using Velkor.Engine.Sound;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Rewards;

/// <summary>
/// How much the player has of a currency. It counts to each new balance, unless something flies here: then what there is
/// more comes in with each piece.
/// </summary>
public sealed class BalanceCounter : Component
{
    const double CountingSeconds = 0.4;

    /// <summary>Two octaves; then a run begins anew.</summary>
    const int StepsOfRun = 10;

    readonly Label _text = Line("", Styles.Number);
    readonly Clip _rise;
    readonly Func<double, string> _format;
    int _coming;
    double _goal;
    double _shown;
    int _step;

    /// <param name="currency">Its picture.</param>
    /// <param name="rise">Is heard whenever there is more.</param>
    public BalanceCounter(string currency, Clip rise, Func<double, string> format)
    {
        (_rise, _format) = (rise, format);
        Row(Item(currency, 64), _text).Gap(Spacing.Small).Pad(new(Spacing.Small, 0, Spacing.Medium, 0)).Height(88)
            .On(Surfaces.Well.Rounded).Named(currency).Add(this);
    }

    public double Balance { get; set; }

    /// <summary>Until it may, nothing is added.</summary>
    public required Func<bool> MayRise { get; init; }

    /// <summary>What it hasn't begun to add, but may, unless that is on its way here.</summary>
    public double Gain => _coming == 0 && MayRise() ? Math.Max(0, Balance - _goal) : 0;

    /// <summary>The player sees it count up, or is about to.</summary>
    public bool IsRising => Balance - _shown > 0.001 && MayRise();

    /// <summary>So many pieces are on their way.</summary>
    public void Expect(int pieces) => _coming += pieces;

    /// <summary>One of them has arrived. Everything is there with the last one.</summary>
    public void Receive()
    {
        var part = (Balance - _goal) / _coming;
        _coming--;
        if (_coming > 0 && part > 0.001 && MayRise()) CountTo(_goal + part);
    }

    /// <summary>Shows so much less than there is, until that flies in. Only for when nobody sees the counter.</summary>
    public void Forget(double amount) => Show(_goal = Balance - amount);

    protected override void OnCreated() => Show(_goal = Balance);

    protected override void OnUpdate()
    {
        if (Math.Abs(Balance - _goal) < 0.001 || (Balance > _goal && (_coming > 0 || !MayRise()))) return;
        CountTo(Balance);
    }

    void CountTo(double goal)
    {
        var from = _shown;
        var isRise = goal > _goal;
        _goal = goal;
        App.Tweens.Kill(this);
        App.Tweens.To(this, _ => 0, (purse, part) => purse.Show(double.Lerp(from, goal, part)), 1f, CountingSeconds).Unscaled();
        if (!isRise) return;
        PlayRise();
        Node.ScaleTo(1.1f, Pace.Slow).From(1).Ease(Ease.OutFlash).Unscaled();
    }

    /// <summary>What arrives in pieces climbs to the sound of the whole.</summary>
    void PlayRise()
    {
        if (_coming > 0)
        {
            App.Sounds.PlayOnce(Clips.RewardPiece, speed: Scale.SpeedOf(_step++ % StepsOfRun));
            return;
        }
        _step = 0;
        App.Sounds.PlayOnce(_rise);
    }

    void Show(double amount)
    {
        _shown = amount;
        _text.Text = _format(amount);
    }
}
