using Velkor.Zentrix.Look;
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Core.Profile;

/// <summary>Says goodbye after the player has removed the account.</summary>
sealed class DeletedAccountScreen() : NoticePopup("sent", "DeletedAccount", MainButton("Universal.Continue"));
