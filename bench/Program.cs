using Lavafall.Bench;
using Lavafall.Bench.Engine;
using Lavafall.Bench.Levels;
using Lavafall.Bench.Rough;

// dotnet run -c Release --project bench -- NAME...    (no name: all of them)
if (args is [StartBenchmark.Child, var folder, var way]) StartBenchmark.Play(folder, way);
else if (!WinRates.Answers(args) && !PinOrders.Answers(args) && !Soak.Answers(args) && !BrokenFiles.Answers(args))
    Benchmarks.Run(args);
