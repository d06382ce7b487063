using Velkor.Engine.Storage;

namespace Velkor.Zentrix.Onboarding;

/// <summary>
/// Stores the first game's result, so that all players in it keep their avatars after a restart. Everything else could be loaded from the
/// server.
/// </summary>
sealed class OnboardingGameResultFile(string game, string playerId)
{
    readonly string _path = Path.Combine(
        App.Storage.DataFolder, $"{game}_participation_cache_{string.Concat(playerId.Where(IsSafe))}");

    public void Write(OnboardingGameResult result)
    {
        try
        {
            AtomicFile.Write(_path, JsonConverter.SerializeToJson(result));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
        }
    }

    /// <summary>Returns null if there is no valid file.</summary>
    public OnboardingGameResult? Read()
    {
        if (!File.Exists(_path)) return null;
        try
        {
            var result = JsonConverter.DeserializeFromJson<OnboardingGameResult>(AtomicFile.ReadText(_path));
            return result!.Places.Count > 0 ? result : null;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            AtomicFile.TryDelete(_path);
            return null;
        }
    }

    static bool IsSafe(char letter) => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_';
}
