/*
 * Lets the player pick a date of birth on three wheels and closes with true once Save is pressed.
 * Each change of a wheel rebuilds the date from all three selections and decides whether Save can
 * be pressed and whether the warning shows. The wheels hold indexes, not dates, so their item
 * lists and the conversion in Birthday must stay in step.
 */
using System.Globalization;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Asks for the date of birth. Returns true if the player is old enough.</summary>
sealed class AgeRequestScreen : AppScreen<bool>
{
    const int MaxAge = 100;

    // The selection starts at an age just below the limit, so that adults don't have to scroll far.
    const int InitialAge = 17;

    static readonly string[] Months =
        ["January", "February", "March", "April", "May", "June", "July", "August", "September", "October", "November", "December"];

    /// <summary>
    /// Read once, so that the year list and Birthday count from the same year even if the screen
    /// stays open past midnight.
    /// </summary>
    readonly DateTime _today = App.Clock.LocalNow.Date;
    readonly WheelPicker _month;
    readonly WheelPicker _day;
    readonly WheelPicker _year;
    readonly Label _tooYoung = Term("AgeRequest.TooYoung", Styles.Small.Centered().In(Palette.CoralLight));
    readonly Button _save = MainButton("AgeRequest.Save", "check");

    public AgeRequestScreen(NotificationPermission notifications, WebPages pages)
    {
        _month = NewWheel(_today.Month - 1, Months.Select(month => Translate($"AgeRequest.{month}")));
        _day = NewWheel(_today.Day - 1, Enumerable.Range(1, 31).Select(Digits));
        // The list runs from 100 years ago to this year, so index 83 is the year 17 years ago.
        _year = NewWheel(MaxAge - InitialAge, Enumerable.Range(_today.Year - MaxAge, MaxAge + 1).Select(Digits));
        _save.Clicked += () => Close(true);
        _save.Interactable = false;
        CloseButton = TextButton("Universal.NotNow");

        var (day, month, year) = (_day.Node.Grow(), _month.Node.Grow(1.5f), _year.Node.Grow(1.2f));
        var terms = Term("AgeRequest.Terms", Styles.Small.Centered());
        terms.LinkClicked += link => App.Device.OpenUrl(link == "Privacy" ? pages.PrivacyPolicyUrl : pages.TermsUrl);
        PicturePopup("age", "AgeRequest.Title", Message("AgeRequest.Message"),
            Row(Translations.Code == "en" ? [month, day, year] : [day, month, year]).Gap(Spacing.Small),
            _tooYoung.Node.Height(44), SettingsRows.SwitchRow("AgeRequest.Notifications", notifications, "account_change"), terms, _save, CloseButton).Add(this);
        // Hidden until a wheel is moved, though Save is already disabled for the starting date.
        _tooYoung.Node.Active = false;
    }

    /// <summary>The selected date, or null if it doesn't exist, such as February 30.</summary>
    DateTime? Birthday
    {
        get
        {
            var (year, month, day) = (_today.Year - MaxAge + _year.Selected, _month.Selected + 1, _day.Selected + 1);
            // The day wheel has 31 items for every month, and the DateTime constructor would throw
            // for a day the month lacks.
            return day <= DateTime.DaysInMonth(year, month) ? new DateTime(year, month, day) : null;
        }
    }

    WheelPicker NewWheel(int selected, IEnumerable<string> items)
    {
        var wheel = Wheel([.. items]);
        (wheel.IsEndless, wheel.Selected) = (true, selected);
        // Subscribed after the starting selection is set, because the handler reads all three
        // wheels, which don't exist yet at that point.
        wheel.Changed += _ =>
        {
            _save.Interactable = Birthday is { } birthday && Age.IsAdult(birthday);
            _tooYoung.Node.Active = !_save.Interactable;
        };
        return wheel;
    }

    static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);
}
