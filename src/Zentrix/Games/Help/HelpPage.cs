namespace Velkor.Zentrix.Games.Help;

/// <summary>A picture from HowToPlay, and the term of the text below it.</summary>
public sealed record HelpPage(string Term, string Picture);
