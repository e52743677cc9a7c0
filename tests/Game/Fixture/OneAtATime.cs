// There is one stage in a process, and the game's statics belong to it.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
