/*
 * Fills a full screen with competition results, under a header and an optional switch for
 * notifications. NewRow turns each result into a row that can be pressed and hands the result back
 * through showDetails. The results are read once, in the constructor, so later ones need a new
 * screen.
 */
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Notifications;

namespace Velkor.Zentrix.DevTools;

/// <summary>A snapshot of the player's results, the newest first. Offers to turn on notifications if they are off.</summary>
sealed class HistoryScreen : AppScreen
{
    public HistoryScreen(IEnumerable<CompetitionResult> results, Action<CompetitionResult> showDetails, NotificationPermission notifications)
    {
        CloseButton = IconButton("close");
        var list = Column([.. results.OrderByDescending(result => result.FinishedAt).Select(NewRow)]).Gap(Spacing.Small).FitHeight().Named("Results");
        // Decided when the screen is built. If notifications are on, Column gets null in place of
        // the row.
        var offer = notifications.IsOff.Value ? SettingsRows.SwitchRow("History.Notifications", notifications, "account_change") : null;
        FullScreen(
                Column(
                    PageHeader(Fit(Term("History.Title", Styles.Title)).Grow(), CloseButton),
                    Column(offer, Scroll(list).Grow())
                        .Gap(Spacing.Medium).Pad(new(Spacing.Side, Spacing.Small, Spacing.Side, 0)).Grow()).Fill())
            .With(new RiseIn()).Named("History").Add(this);

        Node NewRow(CompetitionResult result)
        {
            // Only tournament results have a game whose icon can be shown; other kinds of result
            // get the trophy.
            var icon = result is TournamentResult tournament ? tournament.Participation.Tournament.Game.Type.Icon : Pictures.Item("trophy-gold");
            var place = Translate("YourResults.PlaceMessage", Ordinals.Of(result.Place));
            var view = Row(
                    Image(icon).Size(112, 112).Rounded(CornerRadius.Small), Column(Fit(Term(result.Name, Styles.Strong)), Line(place, Styles.Small)).Gap(Spacing.Tiny).Grow(),
                    Line(Amounts.Prize(result.Prize.Cash, result.Prize.Gems), Styles.Number))
                .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(ActivityRow.Height).On(Surfaces.Row).Named("Result");
            // The lambda captures the result of this call, so each row reports its own.
            MakeButton(view).Clicked += () => showDetails(result);
            return view;
        }
    }
}
