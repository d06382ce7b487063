using Velkor.Engine.Art;
using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Onboarding.MiniTutor;

/// <summary>How one game is explained.</summary>
public sealed record MiniTutorPreset(GameType GameType, params IReadOnlyList<MiniTutorStep> Steps)
{
    public static readonly MiniTutorPreset Blocks = new(
        GameType.Blocks,
        new("MiniTutor.BlocksDrag", Pictures.Find("HowToPlay/blocks-drag")),
        new("MiniTutor.BlocksLine", Pictures.Find("HowToPlay/blocks-line")),
        new("MiniTutor.BlocksCombo", Pictures.Find("HowToPlay/blocks-combo")));

    public Template<MiniTutorView> MiniTutorView { get; init; } = MiniTutorTemplate.Build;
}

/// <summary>A picture and the term of the text below it.</summary>
public sealed record MiniTutorStep(string InfoKey, Picture Texture);
