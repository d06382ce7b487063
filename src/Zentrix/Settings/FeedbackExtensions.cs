/*
 * Lets callers play a clip once at volume 1 without filling in PlaySoundData.
 */
using Velkor.Engine.Sound;

namespace Velkor.Zentrix.Settings;

public static class FeedbackExtensions
{
    public static void PlayOnce(this ReactiveEvent<PlaySoundData> playSound, Clip clip) => playSound.Notify(new(clip, true, default, false, 1));
}
