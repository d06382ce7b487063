/*
 * Offers test layouts by name and closes with the chosen one. The choice returns an index into
 * Fields, which is also the source of its names, so both keep the same order. Match3Console waits
 * for the answer and starts a new game with the layout.
 */
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.DevTools;

/// <summary>Lets developers choose a field on which one swap sets off a special tile.</summary>
sealed class FieldsScreen : AppScreen<Layout>
{
    static readonly (string Name, Layout? Layout)[] Fields =
    [
        ("None", null),
        ("BombBonusActivation", Layout.With(TileType.SpecialBomb)),
        ("HorizontalArrowBonusActivation", Layout.With(TileType.SpecialHorizontalRocket)),
        ("VerticalArrowBonusActivation", Layout.With(TileType.SpecialVerticalRocket)),
        ("LightningBonusActivation", Layout.With(TileType.SpecialLightning)),
    ];

    public FieldsScreen()
    {
        var choice = Choice([.. Fields.Select(field => field.Name)]);
        BackButton = MainButton("Universal.Continue");
        BackButton.Clicked += () =>
        {
            // "None" closes without a layout, and the console then leaves the running game alone.
            if (Fields[choice.Selected].Layout is { } layout) Close(layout);
            else Close();
        };
        Popup(choice, BackButton).Named("Fields").Add(this);
    }
}
