/*
 * Builds one full-screen layer with a variant for each reason to wait, and shows one variant at a
 * time. Show picks the variant and then hands over to the overlay, whose returned object ends that
 * showing. The avatar is set separately and appears only in the tournament entry variant.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Look.Avatars;

namespace Velkor.Zentrix.Sessions;

/// <summary>Covers everything while the program starts, signs in, or goes into and out of a game.</summary>
public sealed class LoadingScreen : Component
{
    const float MinVisibleSeconds = 0.2f;
    const float FadeDuration = 0.225f;

    readonly AvatarView _avatar = new(280);
    readonly Dictionary<LoadingScreenType, Node> _variants;
    readonly CountedOverlay _overlay;

    public LoadingScreen()
    {
        // Default must stay in this table, because Show looks it up on every call.
        _variants = new()
        {
            [LoadingScreenType.Default] = Variant(Image(Pictures.Find("Brand/logo")).Width(760), null),
            [LoadingScreenType.EnterTournament] = Variant(_avatar, "Loading.EnterTournament"),
            [LoadingScreenType.ExitTournament] = Variant(Item("trophy-gold", 320), "Loading.ExitTournament"),
            [LoadingScreenType.Tutorial] = Variant(Item("medal", 320), "Loading.Tutorial"),
        };
        var fade = new FadeGroup();
        Stack([Image(Pictures.Find("Brand/night")).Fill(), .. _variants.Values])
            .Fill().Covers().OnLayer(ScreenLayer.Loading).With(fade).Named("LoadingScreen").Add(this);
        // The overlay gets only the fade group and the times, so it never changes which variant is
        // active.
        _overlay = new(fade, MinVisibleSeconds, FadeDuration);
    }

    public bool IsVisible => _overlay.IsVisible;

    /// <summary>Shows the loading screen until the returned object is disposed.</summary>
    public IDisposable Show(LoadingScreenType type)
    {
        // A type without an entry, such as 3, falls back to Default.
        var shown = _variants.GetValueOrDefault(type, _variants[LoadingScreenType.Default]);
        // The latest call decides for overlapping showings too; disposing its object doesn't bring
        // the earlier variant back.
        foreach (var variant in _variants.Values) variant.Active = variant == shown;
        return _overlay.Show();
    }

    /// <summary>Sets the avatar that is shown when entering a tournament.</summary>
    public void ShowAvatar(AvatarCache avatars, IReadOnlyObservableValue<string?> avatar) => _avatar.Show(avatars, avatar);

    /// <summary>
    /// Without a term, the column has only the hero and the spinner.
    /// </summary>
    static Node Variant(Node hero, string? term) =>
        Column(hero, term is null ? null : Term(term, Styles.Heading.Centered()), Spinner())
            .Across(Align.Center).Along(Align.Center).Gap(Spacing.Huge).Pad((Spacing.Side, 0)).Fill();
}
