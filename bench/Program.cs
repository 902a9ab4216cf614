using Lavafall.Bench;
using Lavafall.Bench.Engine;

// dotnet run -c Release --project bench -- NAME...    (no name: all of them)
if (args is [StartBenchmark.Child]) StartBenchmark.Play();
else Benchmarks.Run(args);
