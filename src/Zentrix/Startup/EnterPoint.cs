using Velkor.Zentrix.Services.Ads;
using Velkor.Zentrix.Startup.Loading;

namespace Velkor.Zentrix.Startup;

/// <summary>The first code that runs: it stands in the first scene and starts everything else.</summary>
public sealed class EnterPoint : Component
{
    public required string MainSceneName { get; init; }

    /// <summary>Carries the loading screen, which must survive the change of scenes.</summary>
    public required Node IndestructibleUiRoot { get; init; }

    public required LoadingScreenView LoadingScreen { get; init; }

    /// <summary>Takes the place of real advertisements in development builds.</summary>
    public required TestAdScreenView TestAdScreen { get; init; }

    protected override void OnCreated() => AppSetup.InitializeApp();

    protected override void OnStart() => Root.CreateRoot(new()
    {
        mainSceneName = MainSceneName,
        indestructibleUiRoot = IndestructibleUiRoot,
        loadingScreen = LoadingScreen,
        testAdScreen = TestAdScreen,
    });
}
