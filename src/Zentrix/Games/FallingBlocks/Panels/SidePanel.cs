using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Velkor.Zentrix.Games.FallingBlocks.Panels;

/// <summary>The panel beside the field: the next pieces, the held piece, and the player's level.</summary>
sealed class SidePanel : Component
{
    readonly Tower _tower;
    readonly PieceView[] _next = [.. Enumerable.Range(0, FallingBlocksContent.NextPieces).Select(_ => new PieceView())];
    readonly PieceView _held = new();
    readonly Image _swap = Icon("swap", 84, Palette.Violet);
    readonly Label _level = Line("", Styles.Title.Centered());
    readonly Label _speed = Line("", Styles.Title.Centered());
    readonly Label _bonus = Line("", Styles.Title.Centered());
    readonly List<Label> _titles = [];

    public SidePanel(Tower tower)
    {
        _tower = tower;
        HoldButton = Button(Column(Title("Hold"), Stack(_swap.At(Anchor.Center), _held.At(Anchor.Center)).Height(150)).Gap(0).Pad(Spacing.Small).On(Surfaces.Raised).Named("Hold"));
        Column(
            Column([Title("Next"), .. _next.Select(piece => piece.Node)]).Gap(0).Pad(Spacing.Small).On(Surfaces.Well),
            HoldButton,
            Column(Fact("Level", _level), Fact("Speed", _speed), Fact("Bonus", _bonus)).Gap(Spacing.Large).Along(Align.Center).Pad(Spacing.Small).Grow().On(Surfaces.Well))
            .Gap(Spacing.Medium).Named("Panel").Add(this);
        tower.PieceChanged += ShowPieces;
        tower.LevelReached += RaiseLevel;
        ShowPieces();
        ShowLevel();
    }

    public Button HoldButton { get; }

    Node Fact(string name, Label value) => Column(Title(name), value).Gap(Spacing.Tiny);

    Label Title(string name)
    {
        var title = Fit(Term($"FallingBlocks/{name}", Styles.Small.In(Palette.White).Centered()));
        _titles.Add(title);
        return title;
    }

    void ShowPieces()
    {
        for (var i = 0; i < _next.Length; i++) _next[i].Show(_tower.Next[i]);
        _held.Show(_tower.Held);
        _swap.Node.Active = _tower.Held is null;
    }

    void RaiseLevel()
    {
        ShowLevel();
        _level.ScaleTo(1, Pace.Slow).From(1.8f).Ease(Ease.OutBack);
    }

    void ShowLevel()
    {
        _level.Text = $"{_tower.LevelNumber + 1}";
        _speed.Text = $"x{_tower.Level.Speed}";
        _bonus.Text = $"x{_tower.Level.Bonus}";
        foreach (var title in _titles) title.Color = FallingBlocksArt.ColorOf(_tower.LevelNumber).Lighter(0.4f);
    }
}
