using Velkor.Framework.Console;

namespace Velkor.Zentrix.Games.Match3.DevTools;

/// <summary>
/// Developer commands during a game: "match3 fields" to try special tiles, "match3 check" to compare the view with the simulation.
/// </summary>
sealed class Match3Console : BaseDisposable
{
    readonly Match3Game _game;
    FieldCheck? _check;

    public Match3Console(Match3Game game)
    {
        _game = game;
        Own(DeveloperConsole.AddVariable("match3").SubscribeToChanges(Run));
    }

    void Run(string command)
    {
        if (command == "fields") ChooseField();
        else if (command == "check") Check();
        else Log.Error($"Match-3 knows fields and check, not \"{command}\"");
    }

    async void ChooseField()
    {
        var screen = new FieldsScreen();
        screen.Node.SetParent(_game.Overlay);
        if (await _game.WhileAlive(screen.Answer) is not { } layout) return;
        _game.Dispose();
        _ = new Match3Game(_game.Host, Random.Shared.Next(), layout) { IsDebugGame = true };
    }

    void Check()
    {
        if (_check is null) _game.Scene.Field.Effects.AddChild("Check").Fill().Add(_check = new(_game));
        else _check.Enabled = !_check.Enabled;
    }
}
