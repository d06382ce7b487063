namespace Velkor.Zentrix.Account;

static class Age
{
    const int PlayerMinAge = 18;
    const double DaysInYear = 365.2425;

    /// <summary>Withdrawals are only for adults.</summary>
    public static bool IsAdult(DateTime birthday) => (App.Clock.LocalNow.DateTime - birthday).TotalDays / DaysInYear >= PlayerMinAge;
}
