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
catch (Exception e) when (e.GetBaseException() is FatalException or InvalidDataException)
{
    // A service that cannot be made wraps its reason.
    Console.Error.WriteLine(e.GetBaseException().Message);
    return 1;
}
finally
{
    Singletons.Reset();
}
