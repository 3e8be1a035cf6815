using System.Runtime;
using Desktop;
using Engine;

// Notes what has to be compiled. The next start compiles it on another core, before the game gets there.
ProfileOptimization.SetProfileRoot(AppContext.BaseDirectory);
ProfileOptimization.StartProfile("Mirel.profile");
try
{
    var options = Options.Read(args);
    if (options.Help)
        Console.Write(Options.HelpText);
    else
        Session.Play(options);
    return 0;
}
catch (Exception e) when (e is FatalException or InvalidDataException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
finally
{
    Singletons.Reset();
}
