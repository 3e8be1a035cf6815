namespace ClientLogic.Data;

public sealed partial class MemberInfo
{
    public bool IsValid() => MemberID != ulong.MaxValue;

    public bool IsPlayerInfo() => IsValid() && CharLevel != ushort.MaxValue && CharRole != byte.MaxValue;

    public bool IsRobot() => MemberState[0];

    public bool IsOffline() => SceneID == uint.MaxValue;

    public ushort GetMapID() => (ushort)SceneID;
}
