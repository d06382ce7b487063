/*
 * Lets callers start and stop an animation without knowing its type.
 */
namespace Velkor.Extras.Ui;

public interface ICustomAnimation
{
    void Play();

    void Stop();
}
