namespace Velkor.Zentrix.Hidden.Tours;

/// <summary>One stop of a tour: says why to go on, and its only button leads there. Whoever is in a hurry needn't wait for the words. False: enough of the tour.</summary>
sealed class TourStepScreen : AppScreen<bool>
{
    public const double SecondsBeforeWords = 1;

    public TourStepScreen(string item, string term, string button)
    {
        var goOn = MainButton(button);
        goOn.Clicked += () => Close(true);
        ItemPopup(item, $"{term}.Title", Message($"{term}.Message").With(new FadeIn(SecondsBeforeWords)), goOn).Named("TourStep").Add(this);
    }

    public override bool GoBack() => Leave();
}
