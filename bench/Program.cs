using Lavafall.Bench;

// dotnet run -c Release --project bench -- NAME...    (no name: all of them)
Benchmarks.Run(args);
