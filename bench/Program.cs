using Velkor.Bench;

// dotnet run -c Release --project bench [SCENE...]
#if DEBUG
Console.WriteLine("Debug builds are slow. For meaningful numbers, run it with -c Release");
#endif

var all = SampleScenes.All.Concat(ProductScenes.All).ToDictionary();
var scenes = args.Length > 0 ? args : [.. all.Keys];
Console.WriteLine($"{"scene",-18}{"own, median",12}{"own, 95th %",14}{"total / paint",15}{"allocated",12}{"window, 95th %",16}");
foreach (var name in scenes)
{
    if (!all.TryGetValue(name, out var measure))
    {
        Console.WriteLine($"There is no scene {name}; there are {string.Join(", ", all.Keys)}");
        return 1;
    }

    var result = measure();
    Console.WriteLine(
        $"{name,-18}{result.OwnMedian,9:0.000} ms{result.Own95th,11:0.000} ms{result.Ratio,15:0.00}{result.Allocated,10:0} B{result.Window95th,13:0.0} ms");
}

return 0;
