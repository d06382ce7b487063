/*
 * Checks an operation that ends once, with a result or an error, and passes this outcome to
 * observers and to a task. xUnit creates the class anew for each test, so _operation starts open
 * and _calls empty. The nested Observer writes what it is told into _calls, which makes the order
 * across observers visible.
 */
using Velkor.Extras.Rx;

namespace Extras.Tests.Rx;

public class ObservableOperationTests
{
    readonly ObservableOperation<string, int> _operation = new("id");
    readonly List<string> _calls = [];

    [Fact]
    public async Task The_first_outcome_reaches_early_and_late_observers_in_order()
    {
        _operation.Subscribe(new Observer("A", _calls));
        // Unsubscribes at once and must therefore be missing from the calls.
        _operation.Subscribe(new Observer("gone", _calls)).Dispose();
        _operation.Subscribe(new Observer("B", _calls));

        _operation.SetResult(5);
        // The first outcome stands. Later ones are ignored without an exception, and C, who comes
        // last, still gets 5.
        _operation.SetResult(7);
        _operation.SetError(new InvalidOperationException());
        _operation.Subscribe(new Observer("C", _calls));

        Assert.Equal(["A 5", "A end", "B 5", "B end", "C 5", "C end"], _calls);
        Assert.Equal(5, await _operation.ToTask());
    }

    [Fact]
    public async Task An_error_reaches_late_observers_and_fails_the_task()
    {
        var task = _operation.ToTask();
        // A refused null leaves the operation open, so the real error below still gets through.
        Assert.Throws<ArgumentNullException>(() => _operation.SetError(null!));

        _operation.SetError(new InvalidOperationException("refused"));
        _operation.Subscribe(new Observer("A", _calls));

        Assert.Equal(["A refused"], _calls);
        // The task was requested before the error and fails with the same type of exception.
        await Assert.ThrowsAsync<InvalidOperationException>(() => task);
    }

    [Fact]
    public void A_disposed_operation_forgets_its_observers_and_refuses_outcomes()
    {
        _operation.Subscribe(new Observer("A", _calls));
        _operation.Dispose();

        Assert.Throws<ObjectDisposedException>(() => _operation.SetResult(5));
        // Disposal is silent: the observer gets neither an error nor an end.
        Assert.Empty(_calls);
    }

    sealed class Observer(string name, List<string> calls) : IObserver<int>
    {
        public void OnNext(int value) => calls.Add($"{name} {value}");
        public void OnError(Exception error) => calls.Add($"{name} {error.Message}");
        public void OnCompleted() => calls.Add($"{name} end");
    }
}
