namespace Velkor.Zentrix.Ads;

/// <summary>Takes the place of real advertisements during development; it goes by itself after a few seconds.</summary>
public sealed class TestAdScreenView : BaseViewBehaviour
{
    public required int HideDelaySeconds { get; init; }
    public required Label LeftDelaySecondsText { get; init; }

    public async void Show(Action completeCallback)
    {
        Node.Active = true;
        for (var left = HideDelaySeconds; left > 0; left--)
        {
            LeftDelaySecondsText.Text = $"{left}";
            await Keep(App.Clock.Unscaled.Delay(1));
        }
        Node.Active = false;
        completeCallback();
    }
}
