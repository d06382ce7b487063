namespace Velkor.Zentrix.RateUs;

static class RateUsStarTemplate
{
    public static RateUsStarView Build(float size)
    {
        var lit = Item("star", size).With(new PopIn()).Node;
        var unlit = Item("star-empty", size).Node;
        var star = Button(Stack(unlit, lit).Size(size, size).Named("Star"));
        return star.Node.Add(new RateUsStarView { EnabledContainer = lit, DisabledContainer = unlit, SelectButton = star });
    }
}
