namespace Com.Config;

/// <summary>How messages of the system show and sound. This build brings none, so all of them look alike.</summary>
public sealed partial class SysMessageConfig : CLocalConfig<SysMessageConfig>
{
    public override void Load()
    {
    }
}

/// <summary>How one message of the system shows and sounds.</summary>
[ForScripts]
public sealed class SysMessageData
{
    public int id { get; private set; }

    public int messageID { get; private set; }

    public int soundID { get; private set; }

    public int StyleID { get; private set; }

    /// <summary>Takes the cells of a line; false when there are too few.</summary>
    public bool ReadLine(string[] cells)
    {
        if (cells.Length < 4)
            return false;
        id = Utility.Convert.ToInt(cells[0]);
        messageID = Utility.Convert.ToInt(cells[1]);
        soundID = Utility.Convert.ToInt(cells[2]);
        StyleID = Utility.Convert.ToInt(cells[3]);
        return true;
    }
}
