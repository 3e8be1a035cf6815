namespace LuaInterfaces;

/// <summary>A game server as the web service lists it: eleven fields with "|" between them.</summary>
public sealed record ServerInfoClass(
    string ServerID,
    string IP,
    string Port,
    int ViewControlMask,
    int State,
    string Tips,
    string ServerName,
    bool ForWard,
    bool IsNew,
    string PlayerName,
    int PlayerLevel)
{
    /// <summary>The servers of a list, a line each. Lines that are too short are no servers.</summary>
    public static List<ServerInfoClass> Parse(string text) =>
    [
        .. from line in text.Split('\n')
           let f = line.Split('|')
           where f.Length >= 11
           select new ServerInfoClass(f[0], f[1], f[2], Number(f[3]), Number(f[4]),
               f[5], f[6], Number(f[7]) == 1, Number(f[8]) == 1, f[9], Number(f[10])),
    ];

    private static int Number(string field) => int.TryParse(field, out var number) ? number : 0;
}
