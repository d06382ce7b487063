namespace Velkor.Zentrix.Look.Tabs;

/// <summary>Tells a player's choice from one made by the program.</summary>
public enum TabActivationType
{
    /// <summary>A press, or the tab that is open from the start.</summary>
    ByUser = 0,

    ByCodeLogic = 1,
}
