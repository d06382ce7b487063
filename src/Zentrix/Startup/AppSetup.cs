namespace Velkor.Zentrix.Startup;

public static class AppSetup
{
    /// <summary>Settings of the whole process. The engine knows one touch only, so there is nothing to switch off.</summary>
    public static void InitializeApp()
    {
        App.Screen.TargetFrameRate = 60;
        App.Screen.StaysAwake = true;
    }
}
