namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>
/// A step of a menu tutorial, with a text and a button to continue. The button already works before the text has faded in. Returns false if
/// the player leaves the tutorial.
/// </summary>
sealed class MenuTutorialScreen : AppScreen<bool>
{
    public const double TextDelaySeconds = 1;

    public MenuTutorialScreen(string item, string term, string button)
    {
        var proceed = MainButton(button);
        proceed.Clicked += () => Close(true);
        ItemPopup(item, $"{term}.Title", Message($"{term}.Message").With(new FadeIn(TextDelaySeconds)), proceed).Named("MenuTutorial").Add(this);
    }

    public override bool GoBack() => CloseWithSound();
}
