using Lavafall.Bench;
using Lavafall.Bench.Engine;
using Lavafall.Engine.Drawing;

// dotnet run -c Release --project bench -- NAME...    (help: all names)
if (args is ["--bake-art"])                 // the game calls its own program for this
{
    Bakery.Work(Path.Combine(Benchmarks.Content, "art"), Console.In, Console.Out);
    return 0;
}
if (args is not [StartBenchmark.Child, var folder, var way]) return Commands.Run(args);
StartBenchmark.Play(folder, way);           // its start is measured, so nothing is looked for before
return 0;
