namespace Velkor.Zentrix.RateUs;

sealed class RateUsStar : Component
{
    public const int Count = 5;

    readonly Node _lit;

    public RateUsStar(float size)
    {
        _lit = Item("star", size).With(new PopIn()).Node;
        Stack(Item("star-empty", size), _lit).Size(size, size).Named("Star").Add(this);
    }

    public bool IsLit
    {
        get => _lit.Active;
        set => _lit.Active = value;
    }
}
