using Velkor.Engine.Sound;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Rewards;

/// <summary>
/// Shows the balance of a currency, and counts up or down to each new value. While reward icons fly in, each icon adds its part of the
/// gain.
/// </summary>
public sealed class BalanceCounter : Component
{
    const double CountingSeconds = 0.4;

    /// <summary>Number of notes after which the rising scale starts over: two octaves of five notes.</summary>
    const int ScaleLength = 10;

    readonly Label _text = Line("", Styles.Number);
    readonly Clip _gainSound;
    readonly Func<double, string> _format;
    int _iconsInFlight;
    double _target;
    double _shown;
    int _note;

    /// <param name="currency">Name of the item picture.</param>
    /// <param name="gainSound">Sound that is played when the balance rises.</param>
    public BalanceCounter(string currency, Clip gainSound, Func<double, string> format)
    {
        (_gainSound, _format) = (gainSound, format);
        Row(Item(currency, 64), _text).Gap(Spacing.Small).Pad(new(Spacing.Small, 0, Spacing.Medium, 0)).Height(88)
            .On(Surfaces.Well.Rounded).Named(currency).Add(this);
    }

    public double Balance { get; set; }

    /// <summary>While this returns false, gains aren't counted yet.</summary>
    public required Func<bool> CanAnimate { get; init; }

    /// <summary>
    /// The gain that the counter hasn't started to add. 0 while reward icons are flying in, or while counting has to wait.
    /// </summary>
    public double Gain => _iconsInFlight == 0 && CanAnimate() ? Math.Max(0, Balance - _target) : 0;

    /// <summary>True while the counter is counting up, or about to.</summary>
    public bool IsRising => Balance - _shown > 0.001 && CanAnimate();

    /// <summary>Call this before reward icons start to fly to the counter.</summary>
    public void Expect(int icons) => _iconsInFlight += icons;

    /// <summary>Call this when an icon has arrived. The last icon completes the gain.</summary>
    public void Receive()
    {
        var part = (Balance - _target) / _iconsInFlight;
        _iconsInFlight--;
        if (_iconsInFlight > 0 && part > 0.001 && CanAnimate()) CountTo(_target + part);
    }

    /// <summary>Shows the balance without an amount that will fly in later. Call this only while the counter is hidden.</summary>
    public void ShowWithout(double amount) => Show(_target = Balance - amount);

    protected override void OnCreated() => Show(_target = Balance);

    protected override void OnUpdate()
    {
        if (Math.Abs(Balance - _target) < 0.001 || (Balance > _target && (_iconsInFlight > 0 || !CanAnimate()))) return;
        CountTo(Balance);
    }

    void CountTo(double goal)
    {
        var from = _shown;
        var isGain = goal > _target;
        _target = goal;
        App.Tweens.Kill(this);
        App.Tweens.To(this, _ => 0, (counter, part) => counter.Show(double.Lerp(from, goal, part)), 1f, CountingSeconds).Unscaled();
        if (!isGain) return;
        PlayGainSound();
        Node.ScaleTo(1.1f, Pace.Slow).From(1).Ease(Ease.OutFlash).Unscaled();
    }

    /// <summary>Arriving icons play a rising scale; the last one, or a gain without icons, plays the full sound.</summary>
    void PlayGainSound()
    {
        if (_iconsInFlight > 0)
        {
            App.Sounds.PlayOnce(Clips.RewardPiece, speed: Scale.SpeedOf(_note++ % ScaleLength));
            return;
        }
        _note = 0;
        App.Sounds.PlayOnce(_gainSound);
    }

    void Show(double amount)
    {
        _shown = amount;
        _text.Text = _format(amount);
    }
}
