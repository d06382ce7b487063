namespace Velkor.Zentrix.Core.States;

/// <summary>How a step of the menu screen chain ended.</summary>
public enum ScreenExecutionOrderResult
{
    /// <summary>The chain goes on.</summary>
    Completed = 0,

    /// <summary>The step opened further screens of its own, and the chain ends there.</summary>
    CompletedWithAdditionalScreens = 1,
}
