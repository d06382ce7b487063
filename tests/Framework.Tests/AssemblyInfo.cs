// One program runs at a time, and one main thread.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
