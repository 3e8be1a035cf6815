using Desktop;
using Engine;

try
{
    var options = Options.Read(args);
    if (options.Help)
        Console.Write(Options.HelpText);
    else
        Session.Play(options);
    return 0;
}
catch (FatalException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
finally
{
    Singletons.Reset();
}
