using Game.App;

namespace Com.Config;

public sealed partial class SysMessageConfig
{
    /// <summary>By the number of the message.</summary>
    public Dictionary<int, SysMessageData> mDatas { get; } = [];

    public static string GetPath() => AssetsPath.dataPath + "_SRC/Config/GUI/SysMessage";

    public override SysMessageData? GetDataObject(int id) => mDatas.GetValueOrDefault(id);
}
