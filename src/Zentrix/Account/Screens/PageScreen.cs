namespace Velkor.Zentrix.Account.Screens;

/// <summary>A page over the menu, with a back button, a title and scrolling content.</summary>
abstract class PageScreen : AppScreen<bool>
{
    protected PageScreen()
    {
        CloseButton = IconButton("back");
    }

    /// <summary>Builds the screen. Call this last in the constructor.</summary>
    protected void LayOut(string title, params ReadOnlySpan<Node?> content) => LayOutBelow(title, pinned: null, content);

    /// <summary>Like <see cref="LayOut"/>, with a pinned part that doesn't scroll.</summary>
    protected void LayOutBelow(string title, Node? pinned, params ReadOnlySpan<Node?> content)
    {
        var body = Column(content).Gap(Spacing.Medium).Pad(new(Spacing.Side, Spacing.Small, Spacing.Side, Spacing.Huge)).FitHeight();
        FullScreen(
                Column(
                    PageHeader(CloseButton, Fit(Term(title, Styles.Title)).Grow()),
                    pinned is null ? null : Column(pinned).Pad(new(Spacing.Side, 0, Spacing.Side, Spacing.Medium)), Scroll(body).Grow()).Fill())
            .With(new RiseIn()).Named(GetType().Name).Add(this);
    }
}
