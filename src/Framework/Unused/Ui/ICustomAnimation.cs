/*
 * Separates starting and stopping an animation from how it runs, which StepTimerAnimation decides
 * for itself.
 */
namespace Velkor.Framework.Unused.Ui;

public interface ICustomAnimation
{
    void Play();

    void Stop();
}
