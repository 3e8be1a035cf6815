using Desktop;
using Engine;

try
{
    var options = Options.Read(args);
    if (options.Help)
    {
        Console.Write(Options.HelpText);
        return 0;
    }

    using var data = new Data(options);
    using var host = new Host(options);
    return host.Run();
}
catch (StartException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
finally
{
    Singletons.Reset();
}
