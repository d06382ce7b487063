using System.Text.RegularExpressions;

namespace Zentrix.Tests;

/// <summary>A folder of the product may only use those listed before it here.</summary>
public sealed class FolderOrderTests
{
    static readonly string[] Order =
    [
        "Sounds", "Look", "Net", "Storage", "Analytics", "Sessions", "Settings", "Config", "Location", "Notifications", "Account", "Browser", "Ads", "Progress",
        "Games", "Tournaments", "Leaderboards", "Activities", "Rewards", "Events", "Shop", "RateUs", "Onboarding", "Menu", "DevTools", "Startup",
    ];

    /// <summary>
    /// An import for the whole project hides who uses the folder, so only folders that nearly all others may use have one.
    /// </summary>
    [Fact]
    public void Only_basic_folders_are_imported_for_the_whole_project()
    {
        var project = File.ReadAllText(Path.Combine(TestSession.FindRoot(), "src", "Zentrix", "Zentrix.csproj"));
        Assert.Equal(["Look", "Net"], Regex.Matches(project, @"Using Include=""Velkor\.Zentrix\.(\w+)").Select(match => match.Groups[1].Value).Distinct().Order());
    }

    [Fact]
    public void Folders_use_only_those_listed_before_them()
    {
        var product = Path.Combine(TestSession.FindRoot(), "src", "Zentrix");
        var violations =
            from file in Directory.EnumerateFiles(product, "*.cs", SearchOption.AllDirectories)
            let path = Path.GetRelativePath(product, file)
            let folder = path.Split(Path.DirectorySeparatorChar)[0]
            where folder is not "obj"
            let position = Array.IndexOf(Order, folder)
            from usedFolder in Regex.Matches(File.ReadAllText(file), @"\bVelkor\.Zentrix\.(\w+)").Select(match => match.Groups[1].Value).Distinct()
            where position < 0 || Array.IndexOf(Order, usedFolder) > position
            select position < 0 ? $"{folder} isn't listed" : $"{path} uses {usedFolder}";
        Assert.Empty(violations.Distinct());
    }
}
