using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Zentrix.Account;

namespace Zentrix.Tests.Account;

public sealed class AgeRequestScreenTests
{
    [Fact]
    public void Only_grown_ups_go_on()
    {
        using var game = new Headless();
        var (next, error, birthday) = (new ObservableValue<bool>(), new ObservableValue<bool>(), new ObservableValue<DateTime>());
        using var pm = new AgeRequestScreenPm(new() { nextButtonActive = next, errorMessageActive = error, birthdayDate = birthday });
        Assert.Equal((false, false), (next.Value, error.Value));

        var eighteenYearsAgo = App.Clock.LocalNow.DateTime.AddDays(-18 * 365.2425).AddSeconds(-1);
        birthday.Value = eighteenYearsAgo;
        Assert.Equal((true, false), (next.Value, error.Value));

        birthday.Value = eighteenYearsAgo.AddDays(1);
        Assert.Equal((false, true), (next.Value, error.Value));
    }
}
