using Lavafall.Online.Server;

// dotnet run --project src/online/server [fill PLAYERS] [--Data FILE] [--Postgres ADDRESS] [--urls ADDRESS]
if (args is ["fill", var players, .. var settings]) await MadeUpPlayers.Fill(players, settings);
else await (await OnlineServer.Build(args)).RunAsync();
