namespace Velkor.Zentrix.Games.Help;

/// <summary>A page with a picture from <c>HowToPlay</c>, and the term of the text below it.</summary>
public sealed record HelpPage(string Term, string Picture);
