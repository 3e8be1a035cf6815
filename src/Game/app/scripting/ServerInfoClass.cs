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
           let fields = line.Split('|')
           where fields.Length >= 11
           select new ServerInfoClass(
               ServerID: fields[0], IP: fields[1], Port: fields[2], ViewControlMask: ReadNumber(fields[3]), State: ReadNumber(fields[4]),
               Tips: fields[5], ServerName: fields[6], ForWard: ReadNumber(fields[7]) == 1, IsNew: ReadNumber(fields[8]) == 1,
               PlayerName: fields[9], PlayerLevel: ReadNumber(fields[10])),
    ];

    private static int ReadNumber(string field) => int.TryParse(field, out var number) ? number : 0;
}
