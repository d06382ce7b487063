using Velkor.Framework.Localization;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Onboarding.MiniTutor;

/// <summary>Leads through the steps, by button or by swiping.</summary>
public sealed class MiniTutorWidget : BaseViewBehaviour
{
    readonly ObservableValue<int> _stepIndex = new();
    MiniTutorPreset? _preset;

    /// <summary>Its second state is for the last step.</summary>
    public required StatesSwitcher StageSwitcher { get; init; }
    public required Label InfoLocalizedLabel { get; init; }
    public required Image RawImage { get; init; }
    public required DotsScrollWidget DotsScrollWidget { get; init; }
    public required Button NextButton { get; init; }
    public required SwipeInput SwipeInput { get; init; }

    public void SetCtx(MiniTutorPreset preset)
    {
        _preset = preset;
        DotsScrollWidget.SetCtx(new(preset.Steps.Count, _stepIndex));
        NextButton.Clicked += () => MoveBy(1);
        SwipeInput.Swiped += direction => MoveBy(direction == SwipeDir.Left ? 1 : direction == SwipeDir.Right ? -1 : 0);
        MoveBy(0);
    }

    void MoveBy(int steps)
    {
        var index = _stepIndex.Value + steps;
        if (index < 0 || index >= _preset!.Steps.Count) return;
        _stepIndex.Value = index;
        var step = _preset.Steps[index];
        StageSwitcher.SwitchTo(index == _preset.Steps.Count - 1 ? 1 : 0);
        InfoLocalizedLabel.Text = LocalizationTool.GetTranslation(step.InfoKey) ?? step.InfoKey;
        RawImage.Picture = step.Texture;
    }
}
