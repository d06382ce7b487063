using System.Reflection;
using Velkor.Framework.Localization;
using Xunit.Sdk;
using Xunit.v3;

namespace Zentrix.Tests;

/// <summary>Runs a theory once in each language that players can choose; its argument is the language's name.</summary>
public sealed class InEveryLanguageAttribute : DataAttribute
{
    public override bool SupportsDiscoveryEnumeration() => true;

    public override ValueTask<IReadOnlyCollection<ITheoryDataRow>> GetData(MethodInfo testMethod, DisposalTracker disposalTracker) =>
        new([.. Translations.Languages.Select(language => new TheoryDataRow(language))]);
}
