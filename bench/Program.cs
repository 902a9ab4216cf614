using Lavafall.Bench;
using Lavafall.Bench.Engine;

// dotnet run -c Release --project bench -- NAME...    (help: all names)
if (args is not [StartBenchmark.Child, var folder, var way]) return Commands.Run(args);
StartBenchmark.Play(folder, way);           // its start is measured, so nothing is looked for before
return 0;
