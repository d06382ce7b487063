namespace Velkor.Zentrix.Progress;

public enum ModifierType
{
    MedalModifier = 0,
}
