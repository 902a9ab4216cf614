/*
 * Starts the program and turns its end into an exit code: 2 for a wrong command line, 1 for other
 * trouble, otherwise what Run returns. Run first serves the requests that need no game, each with
 * an early return, and only then takes the lock on the progress, starts the game and hands it to
 * the session.
 */
using Lavafall;
using Lavafall.Engine;
using Lavafall.Engine.Drawing;
using Lavafall.Program;

try
{
    SystemLibraries.Demand();
    return Run(Options.Read(args));
}
catch (OptionException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return 2;
}
// A fault of the game's own, too: only then is it taken down in order, and progress saved.
catch (Exception problem)
{
    Trouble.Tell(problem);
    return 1;
}

static int Run(Options options)
{
    if (options.Help)
    {
        Console.WriteLine(Options.HelpText);
        return 0;
    }
    var data = options.DataFolder ?? (options.IsTrial ? Folders.TrialData() : Folders.Data());
    // Comes before the search for the content, so that a missing content folder already reaches
    // the log.
    if (options.HasWindow) Trouble.Watch(data);
    var content = Folders.Content();
    if (options.CheckContent) return ContentReport.Print(content);
    if (options.BakeArt)
    {
        Bakery.Work(Path.Combine(content, "art"), Console.In, Console.Out);
        return 0;
    }
    if (options.Holders is { } asset) return ContentReport.PrintHolders(content, asset);
    if (options.Link is { } link && LinkDoor.HandOver(data, link)) return 0;

    // Disposed in reverse order, so the lock is let go only after the game has been taken down.
    using var progress = options.NoWindow ? null : ProgressLock.Take(data);
    using var game = GameStart.Start(new RuntimeOptions
    {
        ContentFolder = content,
        DataFolder = data,
        LaunchLink = options.Link ?? "",
        Seed = options.Seed,
        Picture = options.NoWindow ? PictureMode.None : PictureMode.Window,
        Bakery = options.NoWindow || Environment.ProcessPath is not { } program
            || Path.GetFileNameWithoutExtension(program) == "dotnet" ? null : new(program),
        Window = WindowMemory.Read(data),
        IsPlayersOwn = !options.IsTrial,
    }, options.Level, options.Sample == null ? null : "samples/" + options.Sample, options.Developer);
    if (options.IsTrial) OutcomeReport.Follow(game);
    using var door = options.NoWindow ? null : new LinkDoor(data);
    Session.Play(game, options);
    return 0;
}
