namespace Velkor.Zentrix.Account.Screens;

/// <summary>Warns a guest who owns money that it will be lost. Returns true to continue.</summary>
sealed class LeaveGuestScreen() : NoticePopup("error", "LeaveGuest", DangerButton("LeaveGuest.Leave"), TextButton("LeaveGuest.Stay"));
