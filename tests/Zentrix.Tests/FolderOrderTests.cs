using System.Text.RegularExpressions;

namespace Zentrix.Tests;

/// <summary>A folder of the product may only use those listed before it here.</summary>
public sealed class FolderOrderTests
{
    static readonly string[] Order =
    [
        "Sounds", "Look", "Net", "Sessions", "Settings", "Config", "Location", "Notifications", "Account", "Browser", "Ads", "Progress",
        "Games", "Tournaments", "Leaderboards", "Activities", "Rewards", "Shop", "RateUs", "Onboarding", "Menu", "DevTools", "Startup",
        "Unused",
    ];

    [Fact]
    public void Folders_use_only_those_listed_before_them()
    {
        var product = Path.Combine(TestSession.FindRoot(), "src", "Zentrix");
        var violations =
            from file in Directory.EnumerateFiles(product, "*.cs", SearchOption.AllDirectories)
            let path = Path.GetRelativePath(product, file)
            let folder = path.Split(Path.DirectorySeparatorChar)[0]
            where folder is not "obj"
            from usedFolder in Regex.Matches(File.ReadAllText(file), @"\bVelkor\.Zentrix\.(\w+)").Select(match => match.Groups[1].Value).Distinct()
            where Array.IndexOf(Order, usedFolder) > Array.IndexOf(Order, folder)
            select $"{path} uses {usedFolder}";
        Assert.Empty(violations);
    }
}
