using Desktop;
using Engine;

CompileAhead.Start();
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
