namespace Velkor.Framework.Ui;

/// <summary>Keeps the player from pressing anything while something is under way.</summary>
public interface IInputBlockerService
{
    /// <summary>Blocks until a <see cref="Decrease"/> follows; the source is named when the two don't match.</summary>
    void Increase(string source);

    void Decrease(string source);
}
