/*
 * Destroys a view in a running headless game and checks what BaseViewBehaviour cleans up in the
 * derived View. Its members cover different cases: an observable list, an array, a read-only
 * collection, a tuple holding a reference and a plain number. A local async method waits on the
 * view at the same time, to show whether it resumes after the destruction.
 */
using System.Collections.ObjectModel;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Extras.Ui;

namespace Extras.Tests.Ui;

public class BaseViewBehaviourTests
{
    [Fact]
    public void Destroying_a_view_clears_its_references_and_stops_pending_continuations()
    {
        using var game = new Headless();
        var list = new ObservableList<int> { 1, 2 };
        var resumed = false;
        var source = new TaskCompletionSource();
        var view = App.Scenes.Active.Root.AddChild().Add(new View
        {
            List = list,
            Numbers = [1, 2],
            Fixed = new ReadOnlyCollection<int>(list),
            Data = new(3, "text"),
            Count = 4,
        });
        // Runs up to the await and returns, so the wait is pending when the view is destroyed.
        Wait();

        view.Node.Destroy();
        game.Frame();
        // Completes the awaited task only after the destruction; the frame that follows would give
        // the continuation its chance to run.
        source.SetResult();
        game.Frame();

        // The list itself is emptied, not just dropped by the view, so other holders of it see it
        // empty too.
        Assert.Empty(list);
        Assert.Null(view.List);
        Assert.Null(view.Numbers);
        // Clearing also reaches properties that are init-only, and a collection that can't be
        // emptied loses its reference.
        Assert.Null(view.Fixed);
        // The tuple contains a string, so it is reset as a whole, while the plain number below
        // keeps its value.
        Assert.Equal(default, view.Data);
        Assert.Equal(4, view.Count);
        Assert.False(resumed);

        async void Wait()
        {
            await view.WhileAlive(source.Task);
            resumed = true;
        }
    }

    sealed class View : BaseViewBehaviour
    {
        public required ObservableList<int> List { get; init; }
        public required int[] Numbers { get; init; }
        public required ReadOnlyCollection<int> Fixed { get; init; }
        public (int, string) Data;
        public int Count;
    }
}
