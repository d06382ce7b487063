/*
 * Names the kinds of modifier; MedalModifier is also the enum's default value.
 */
namespace Velkor.Zentrix.Core.Config;

public enum ModifierType
{
    MedalModifier = 0,
}
