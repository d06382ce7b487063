namespace Velkor.Zentrix.Account.Screens;

/// <summary>Warns a guest who owns money that it goes with them. True: let it go.</summary>
sealed class LeaveGuestScreen() : NoticePopup("error", "LeaveGuest", DangerButton("LeaveGuest.Leave"), TextButton("LeaveGuest.Stay"));
