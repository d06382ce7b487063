namespace Velkor.Zentrix.Tournaments.Standings;

static class LeaderboardListTemplate
{
    public static LeaderboardListView Build()
    {
        var list = List(gap: 12, padding: (Room.Side, Room.Small));
        var own = LeaderboardRowTemplates.BuildOwn().DockTop(LeaderboardRowTemplates.Height);
        own.Node.SetParent(list.Node);
        (own.Node.OffsetMin, own.Node.OffsetMax) = (own.Node.OffsetMin with { X = Room.Side }, own.Node.OffsetMax with { X = -Room.Side });
        return list.Node.Add(new LeaderboardListView
        {
            List = list,
            PlayerRow = own,
            PlayerRowPlace = own.Node.Add(new UnconcealedScrollItem()),
        });
    }
}
