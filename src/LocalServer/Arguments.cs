/*
 * Turns the command line into an immutable record, starting from the defaults and replacing one
 * property per option. Read is the way in; it splits the arguments into a queue of names and
 * values, and wrong input ends in an ArgumentException.
 */
namespace LocalServer;

/// <summary>The command-line arguments of the standalone server.</summary>
sealed record Arguments
{
    public const string Help = """
        The Zentrix server, for this machine only.

        dotnet run --project src/LocalServer -- [--urls URL] [--data DIR]

          --urls URL   listens on this address (http://127.0.0.1:5080)
          --data DIR   stores its data in this folder (data)
          --help       shows this text

        ZENTRIX_EDITOR=1 lets developers buy without paying.
        """;

    /// <summary>
    /// The help text repeats this default and the folder's, so change them together.
    /// </summary>
    public Uri Address { get; private init; } = new("http://127.0.0.1:5080");
    public string DataFolder { get; private init; } = "data";
    public bool ShowHelp { get; private init; }

    /// <summary>Throws an <see cref="ArgumentException"/> that says what is wrong.</summary>
    public static Arguments Read(string[] arguments)
    {
        // Splitting at the first = only keeps later ones in the value: --data=a=b becomes --data
        // and a=b.
        var result = new Arguments();
        // Also accepts --name=value.
        var rest = new Queue<string>(arguments.SelectMany(argument => argument.StartsWith("--") ? argument.Split('=', 2) : [argument]));
        while (rest.TryDequeue(out var name))
        {
            // A repeated option overwrites the earlier one, so the last wins.
            result = name switch
            {
                "--urls" => result with { Address = ParseAddress(Value()) },
                "--data" => result with { DataFolder = Value() },
                "--help" => result with { ShowHelp = true },
                _ => throw new ArgumentException($"{name} is not an option. See --help."),
            };

            // Takes the next queue entry, which keeps the loop from reading it as an option. An
            // empty value, as in --data=, is refused like a missing one.
            string Value() =>
                rest.TryDequeue(out var value) && value != "" ? value : throw new ArgumentException($"{name} needs a value; --help says which.");
        }

        return result;
    }

    static Uri ParseAddress(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address)
            ? address
            : throw new ArgumentException($"--urls takes an address such as http://127.0.0.1:5080, not {text}");
}
