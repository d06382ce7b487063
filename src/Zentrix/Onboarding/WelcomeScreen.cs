/*
 * Leads through three pages, of which one is visible at a time. Unlock goes forward: it reports
 * each page when it is first reached, and closes the screen after the last. Show only switches
 * between pages already unlocked and repaints the dots. The continue button goes through Unlock,
 * while the dots and GoBack call Show directly. OnStart has to unlock page 0 first, because Show
 * refuses any page until then.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Notifications;

namespace Velkor.Zentrix.Onboarding;

/// <summary>Three pages that introduce the game. The player can return to pages that they have seen.</summary>
sealed class WelcomeScreen : AppScreen
{
    /// <summary>
    /// An index into _pages, so it has to change if the pages are reordered.
    /// </summary>
    const int NotificationsRequestScreenIndex = 2;

    static readonly Color SeenColor = Palette.Violet;
    static readonly Color UnseenColor = Palette.Edge.WithAlpha(0.5f);

    readonly AnalyticsEvents _analytics;
    readonly NotificationPermission _permission;
    readonly Node[] _pages;
    readonly Panel[] _dots;
    int _current;
    /// <summary>
    /// A count, not an index: 2 means that pages 0 and 1 can be shown. It never goes down.
    /// </summary>
    int _unlocked;

    public WelcomeScreen(AnalyticsEvents analytics, NotificationPermission permission, Action signIn)
    {
        (_analytics, _permission) = (analytics, permission);
        _pages = [BuildPage("Welcome.Play", BuildGames()), BuildPage("Welcome.Win", BuildPrizes()), BuildPage("Welcome.News", Illustration("notifications").Size(800, 600))];
        _dots = [.. _pages.Select(_ => new Panel { Style = Surfaces.Knob with { Shadow = default } })];
        // A lazy query, spread once into the row. Going through it again would build a second set
        // of buttons.
        var dots = _dots.Select((dot, page) =>
        {
            var button = MakeButton(Stack(new Node("Dot").Size(28, 28).With(dot)).Size(88, 88).Named($"Page{page + 1}"));
            button.Clicked += () => Show(page);
            return button.Node;
        });
        var next = MainButton("Universal.Continue");
        // _current is read at the time of the press. After a return from page 2 to page 0, the
        // button leads to page 1 again and reports nothing new.
        next.Clicked += () => Unlock(_current + 1);
        var account = TextButton("SignUp.SignIn");
        account.Clicked += signIn;
        FullScreen(
                Column(Stack(_pages).Grow(), Row([.. dots]).Along(Align.Center), next, account)
                    .Gap(Spacing.Small).Pad(new(Spacing.Side, 0, Spacing.Side, Spacing.Large)).Fill())
            .Named("Welcome").Add(this);
    }

    /// <summary>Returns to the previous page. On the first page, nothing happens.</summary>
    public override bool GoBack()
    {
        // On page 0 this shows page 0 again. The result is true in either case, and the screen
        // isn't closed here.
        Show(Math.Max(0, _current - 1));
        return true;
    }

    protected override void OnStart() => Unlock(0);

    void Unlock(int page)
    {
        // Continuing from page 2 asks for page 3, which doesn't exist, and that ends the
        // introduction.
        if (page >= _pages.Length)
        {
            _analytics.TutorialStep("welcome_screen_continue");
            Close();
            return;
        }
        // Reaching page 1 for the first time raises _unlocked from 1 to 2 and reports
        // welcome_screen_show2, so the reported numbers start at 1.
        if (page >= _unlocked)
        {
            _unlocked = page + 1;
            _analytics.TutorialStep($"welcome_screen_show{_unlocked}");
        }
        Show(page);
    }

    void Show(int page)
    {
        // Makes the dots of pages not yet reached do nothing.
        if (page >= _unlocked) return;
        _current = page;
        for (var i = 0; i < _pages.Length; i++)
        {
            _pages[i].Active = i == page;
            // The order of the tests matters: the current page is unlocked too, and would
            // otherwise get the colour of seen pages.
            _dots[i].Color = i == page ? Palette.GoldLight : i < _unlocked ? SeenColor : UnseenColor;
        }
        // Runs on each visit to this page, also when the player comes back by its dot. The answer
        // isn't awaited, so the page appears regardless.
        if (page == NotificationsRequestScreenIndex) _ = _permission.AskAsync("welcome_screen");
    }

    static Node BuildPage(string term, IHasNode picture)
    {
        var rays = new Node("Rays").Add(SunRays.Golden(degreesPerSecond: 7.2f)).Size(1400, 1400).At(Anchor.Center);
        rays.FadeTo(1, 1.6).From(0.35f).Ease(Ease.InOutSine).BackAndForth().Unscaled();
        var stage = Stack(rays, Stack(picture.Node.At(Anchor.Center)).Size(800, 800).At(Anchor.Center).With(new Levitation())).Grow();
        // Starts hidden, because the pages lie in one stack and Show activates a single one.
        return Column(stage, Term(term, Styles.Title.Centered())).Pad(new(0, 0, 0, Spacing.Large)).Fill().With(new RiseIn()).Named(term).Hidden();
    }

    static Node BuildGames() => Stack(BuildGame("match3", 190, 60, -10), BuildGame("blocks", -150, -40, 8)).Size(800, 800);

    static Image BuildGame(string name, float x, float y, float tilt)
    {
        var icon = Image(Pictures.Find($"Games/{name}-icon")).Size(420, 420).At(Anchor.Center, x, y);
        (icon.Radius, icon.Node.Rotation) = (90, tilt);
        return icon;
    }

    static Node BuildPrizes() => Stack(
        Item("trophy-gold", 560).At(Anchor.Center, 0, 70), Item("gems-pile", 320).At(Anchor.Center, -230, -220), Item("cash-pile", 320).At(Anchor.Center, 230, -220))
        .Size(800, 800);
}
