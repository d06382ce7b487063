/*
 * Pairs an error code with its description and prints them like "The film tore (510)".
 */
namespace Velkor.Zentrix.Ads.Mediation;

public readonly record struct AdError(int Code, string Description)
{
    public override string ToString() => $"{Description} ({Code})";
}
