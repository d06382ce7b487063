namespace Velkor.Zentrix.Games.Blocks.ClearField;

/// <summary>How many seconds it takes to clear a field without room; none for at once.</summary>
public readonly record struct ClearFieldAnimationData(float Duration);
