namespace Velkor.Zentrix.Account;

static class Age
{
    const int PLAYER_MIN_AGE = 18;
    const double DAYS_IN_YEAR = 365.2425;

    /// <summary>Only grown-ups may play.</summary>
    public static bool IsEnough(DateTime birthday) => (App.Clock.LocalNow.DateTime - birthday).TotalDays / DAYS_IN_YEAR >= PLAYER_MIN_AGE;
}
