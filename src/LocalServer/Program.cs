using Engine;
using LocalServer;

if (args is ["--records", var list])
    return RecordCheck.Run(list);

// The servers alone, for a game that runs elsewhere on this machine: LocalServer [file] [game port] [web port].
var options = ServerOptions.OfThisGame() with
{
    HasLessons = true,
    WelcomesSleepers = true,
    DataFile = args.ElementAtOrDefault(0),
    GamePort = int.TryParse(args.ElementAtOrDefault(1), out var game) ? game : 0,
    WebPort = int.TryParse(args.ElementAtOrDefault(2), out var web) ? web : 0,
};
using var server = new OpenServer(options);
Log.Info($"The web service answers at {server.WebAddress}, the game server on port {server.GamePort}. Enter ends them.");
Console.ReadLine();
return 0;
