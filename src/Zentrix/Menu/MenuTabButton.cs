namespace Velkor.Zentrix.Menu;

/// <summary>A button of the menu's foot, with one look for its own page and one for the others.</summary>
public sealed record MenuTabButton(Button SelectButton, Node SelectedGroup, Node DeselectedGroup)
{
    public void Show(bool isSelected)
    {
        SelectedGroup.Active = isSelected;
        DeselectedGroup.Active = !isSelected;
    }
}
