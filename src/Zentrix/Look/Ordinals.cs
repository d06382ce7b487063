namespace Velkor.Zentrix.Look;

/// <summary>Formats places as ordinal numbers in the player's language: "1st", "22nd", "113th".</summary>
public static class Ordinals
{
    public static string Of(uint place) => Translate(TermFor(place), place);

    static string TermFor(uint place) => (place % 100, place % 10) switch
    {
        (11 or 12 or 13, _) => "TournamentWin.OtherPlace",
        (_, 1) => "TournamentWin.FirstPlace",
        (_, 2) => "TournamentWin.SecondPlace",
        (_, 3) => "TournamentWin.ThirdPlace",
        _ => "TournamentWin.OtherPlace",
    };
}
