namespace Velkor.Zentrix.DevTools.Tours;

/// <summary>
/// A step of a menu tutorial, with a text and a button that continues. The button works before the text has faded in. The answer is false
/// if the player leaves the tutorial.
/// </summary>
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
