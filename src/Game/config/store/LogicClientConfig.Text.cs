namespace ClientLogic;

/// <summary>The tables straight from their authors' files, as the build of the content reads them.</summary>
public sealed partial class LogicClientConfig
{
    private TextTables? authored;
}
