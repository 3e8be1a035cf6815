namespace ClientLogic.Logic;

public sealed partial class ClientDisplayBox
{
    public uint GetItemID() => uint.MaxValue;

    public int GetItemNum() => 0;

    public int GetModelID() => -1;

    public byte GetQuality() => byte.MaxValue;
}
