using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.Leaderboards.Screens;

/// <summary>Tells the player that one of their challenges is over. Returns true to open the ranking.</summary>
sealed class ChallengeCompletedScreen : AppScreen<bool>
{
    public ChallengeCompletedScreen(LeaderboardPeriod challenge)
    {
        var prize = PrizeViews.BuildBadge(challenge.OwnPrize.Value)?.AlignSelf(Align.Center);
        var results = MainButton("ChallengeCompleted.ShowResults", "leaderboard");
        results.Clicked += () => Close(true);
        BackButton = TextButton("Universal.Close");
        BackButton.Clicked += () => Close(false);
        Popup(
            ResultHeader.BuildEmblem(ResultHeader.FindTrophy(challenge.OwnPlace.Value, int.MaxValue)).AlignSelf(Align.Center),
            Term("ChallengeCompleted.Title", Styles.Body.Centered().In(Palette.Soft)),
            Term(challenge.Leaderboard.Name, Styles.Title.Centered()),
            Term(challenge.Leaderboard.MainGame.Title, Styles.Strong.Centered().In(Palette.Soft)),
            Line($"<size=60%>#</size>{challenge.OwnPlace.Value}", Styles.Display.Centered()),
            prize, results, BackButton).Add(this);
        if (prize is not null) App.Sounds.PlayOnce(Clips.PrizeReveal);
    }
}
