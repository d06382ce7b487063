namespace Velkor.Zentrix.Account;

/// <summary>Lets only grown-ups go on. Until the player has chosen a birthday there is nothing to complain about.</summary>
public sealed class AgeRequestScreenPm : BaseDisposable
{
    const int PLAYER_MIN_AGE = 18;
    const double DAYS_IN_YEAR = 365.2425;

    public readonly record struct Ctx
    {
        public required ObservableValue<bool> nextButtonActive { get; init; }
        public required ObservableValue<bool> errorMessageActive { get; init; }
        public required ReadOnlyObservableValue<DateTime> birthdayDate { get; init; }
    }

    public AgeRequestScreenPm(Ctx ctx) => AddUnsafe(ctx.birthdayDate.SubscribeToChanges(birthday =>
    {
        var age = (App.Clock.LocalNow.DateTime - birthday).TotalDays / DAYS_IN_YEAR;
        ctx.nextButtonActive.Value = age >= PLAYER_MIN_AGE;
        ctx.errorMessageActive.Value = !ctx.nextButtonActive.Value;
    }));
}
