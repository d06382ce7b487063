namespace Velkor.Zentrix.RateUs;

sealed class RateUsStar : Component
{
    public const int Count = 5;

    readonly Node _lit;
    readonly Node _unlit;

    public RateUsStar(float size)
    {
        _lit = Item("star", size).With(new PopIn()).Node;
        _unlit = Item("star-empty", size).Node;
        Stack(_unlit, _lit).Size(size, size).Named("Star").Add(this);
    }

    public bool IsLit
    {
        get => _lit.Active;
        set => (_lit.Active, _unlit.Active) = (value, !value);
    }
}
