using Velkor.Framework.Lifetime;
using Velkor.Framework.Rx;

namespace Velkor.Framework.Console;

/// <summary>Hands what is typed into the developer console to the features.</summary>
public sealed class ConsoleEntity : BaseDisposable
{
    public ConsoleEntity(Ctx ctx) => AddUnsafe(ConsoleVariablesData.Command.SubscribeToChanges(command =>
    {
        if (command != "") ctx.ConsoleCommandEvent.Notify(command);
    }));

    public readonly record struct Ctx
    {
        public required ReactiveEvent<string> ConsoleCommandEvent { get; init; }
    }
}
