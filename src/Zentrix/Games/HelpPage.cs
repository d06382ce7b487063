namespace Velkor.Zentrix.Games;

/// <summary>A picture from HowToPlay, and the term of the text below it.</summary>
public sealed record HelpPage(string Term, string Picture);
