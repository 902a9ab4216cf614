using Lavafall.Bench;
using Lavafall.Bench.Drawing;
using Lavafall.Bench.Engine;
using Lavafall.Bench.Gems;
using Lavafall.Bench.Levels;
using Lavafall.Bench.Realtime;
using Lavafall.Bench.Rough;
using Quenbys.Analytics.Tests;

// dotnet run -c Release --project bench -- NAME...    (no name: all of them)
if (args is [StartBenchmark.Child, var folder, var way]) StartBenchmark.Play(folder, way);
else if (args is [EventsBenchmarks.Child, var queue, var address, var life]) KilledProcess.Report(queue, address, int.Parse(life));
else if (!WinRates.Answers(args) && !PinOrders.Answers(args) && !Soak.Answers(args) && !BrokenFiles.Answers(args)
    && !LevelFrames.Answers(args) && !PartCosts.Answers(args)
    && !GemGames.Answers(args) && !Receiver.Answers(args) && !Wheels.Answers(args) && !Economy.Answers(args) && !Memory.Answers(args)) Benchmarks.Run(args);
