/*
 * Lets a caller start and stop an animation without knowing how it moves.
 */
namespace Velkor.Framework.Ui;

public interface ICustomAnimation
{
    void Play();

    void Stop();
}
