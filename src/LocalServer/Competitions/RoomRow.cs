namespace LocalServer.Competitions;

/// <summary>A row in the results of a room.</summary>
sealed record RoomRow(string Id, string Name, string AvatarImage, long Score, bool AdPayment)
{
    public int MedalMultiplier => Tournament.MedalMultiplier(freeEntry: AdPayment);
    public int MedalMultiplierModifier => 0;
}
