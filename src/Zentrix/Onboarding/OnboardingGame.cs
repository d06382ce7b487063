using Velkor.Zentrix.Account;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Onboarding;

/// <summary>The onboarding game, in which every place wins a prize. The server accepts only one score, and pays only once.</summary>
/// <param name="name">The name in request paths and in the file name.</param>
sealed class OnboardingGame(
    Session session, PlayerProfile profile, PlayerProgress progress, IReadOnlyList<GameData> catalog,
    string name = "tutorial") : BaseDisposable
{
    const string OnboardingGameId = "ONBOARDING_GAME_ID";
    const string OnboardingScoreSave = "ONBOARDING_SCORE_SAVE";

    readonly OnboardingGameResultFile _file = new(name, session.PlayerId);
    OnboardingGameResult? _result;

    /// <summary>The games that the player can choose from.</summary>
    public IReadOnlyList<GameType> Choices => [.. GameType.All.Where(type => type.IsInLobby && catalog.Any(game => game.Type == type))];

    /// <summary>The chosen game. Null if none is chosen, or if the server no longer has it.</summary>
    public GameData? Game => catalog.FirstOrDefault(game => game.Id == session.Storage.Load(OnboardingGameId, ""));

    /// <summary>The score, persisted from the end of the game until the server has accepted it.</summary>
    uint? Score
    {
        get => session.LocalStorage.Load<uint?>(OnboardingScoreSave, null);
        set => session.LocalStorage.Save(OnboardingScoreSave, value);
    }

    /// <summary>Submits a score that an earlier session has left. Returns false if there is none.</summary>
    public async Task<bool> TryFinishAsync()
    {
        if (Score is not { } score) return false;
        session.Player.GamesCount.Value++;
        await SubmitScoreAsync(score);
        return true;
    }

    /// <summary>Plays a game. Completes when the score is submitted. Returns false if the game couldn't be played.</summary>
    public async Task<bool> PlayAsync(GameType type)
    {
        if (!await session.WithRetryPromptAsync(PrepareAsync)) return false;
        var game = catalog.First(game => game.Type == type);
        session.Storage.Save(OnboardingGameId, game.Id);
        session.Player.GamesCount.Value++;
        if (await TryPlayAsync(game) is { } score)
        {
            await SubmitScoreAsync(score);
            return true;
        }
        session.Player.GamesCount.Value--;
        return false;
    }

    /// <summary>Returns the ranking, or null if it can't be loaded.</summary>
    public async Task<OnboardingGameResult?> FindResultAsync()
    {
        _result ??= _file.Read();
        if (_result is not null) return _result;
        using var loading = session.ShowLoading(LoadingScreenType.ExitTournament);
        try
        {
            return await LoadResultAsync();
        }
        catch (Exception error)
        {
            // The ranking is optional.
            Log.Exception(error);
            return null;
        }
    }

    async Task PrepareAsync()
    {
        using var loading = session.ShowLoading(LoadingScreenType.Tutorial);
        await WhileAlive(session.Server.RequestAsync($"onboarding/{name}-game/info"));
    }

    /// <summary>Returns null if the game couldn't be played.</summary>
    async Task<uint?> TryPlayAsync(GameData game)
    {
        var resultTask = GameHost.TryPlayAsync(session, new(session, game)
        {
            Ended = score =>
            {
                Score = score;
                session.SaveBestScore(game.Type, score);
            },
            SubmitScore = async result =>
            {
                await CommitAsync(result.Score);
                Score = null;
            },
        });
        session.Analytics.TutorialStep("core_game_load_screen_close");
        return (await resultTask)?.Score;
    }

    async Task SubmitScoreAsync(uint score)
    {
        using var loading = session.ShowLoading(LoadingScreenType.ExitTournament);
        var idempotencyKey = new IdempotencyKey();
        PlayerProgressResponseData? response = null;
        await session.RetryUntilResponseAsync(async () => response = await CommitAsync(score, idempotencyKey));
        Score = null;
        if (response is null) return;
        if (response.Levels is not null) progress.Apply(response);
        await profile.ApplyBalanceAsync(response.Balance, new() { Source = "onboarding" }, idempotencyKey);
        await session.AwaitRankingAsync();
        await session.RetryUntilResponseAsync(LoadResultAsync, submitsScore: false);
        session.Analytics.TutorialStep("core_meta_load_screen_close");
    }

    async Task<PlayerProgressResponseData> CommitAsync(uint score, IdempotencyKey? idempotencyKey = null)
    {
        // The server reads the score's game from this property. Saving it may have failed when the game was chosen.
        var chosenGame = JsonConverter.SerializeToJson(session.Storage.Load(OnboardingGameId, ""));
        try
        {
            await session.Server.RequestAsync("profile/set-property", new { key = OnboardingGameId, value = chosenGame });
        }
        catch (ApiResonseException refusal) when (refusal.IsRefusal)
        {
            // Ignored: the score must be submitted anyway.
        }
        return await session.Server.RequestAsync<PlayerProgressResponseData>($"onboarding/{name}-game/commit", new { score }, idempotencyKey);
    }

    async Task<OnboardingGameResult> LoadResultAsync()
    {
        var response = await WhileAlive(session.Server.RequestAsync<OnboardingGameResultResponseData>($"onboarding/{name}-game/result"));
        _result = new([.. response.Players.Select(player => new OnboardingGamePlace(
            player.Id, player.Name, GetAvatar(player), player.Place, player.Score, player.Reward.Cash, player.Reward.Gems))]);
        _file.Write(_result);
        return _result;
    }

    string GetAvatar(OnboardingGamePlaceResponseData player)
    {
        if (player.Id == session.PlayerId) return session.Player.AvatarImage.Value ?? "";
        if (player.AvatarImage is { } avatar) return avatar;
        var avatars = session.Avatars.Free;
        return avatars.Count > 0 ? avatars[Random.Shared.Next(avatars.Count)] : "";
    }
}
