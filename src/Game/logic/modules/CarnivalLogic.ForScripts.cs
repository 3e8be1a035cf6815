using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

public sealed partial class CarnivalLogic
{
    /// <summary>Its place among the modules.</summary>
    public static int GetLogicType() => 6;

    // The server tells of all events unasked, and resets the festivals itself.

    public void CarnivalListQuery_OnRequest(CARNIVAL_QUERY_TYPE query_type)
    {
    }

    public void CarnivalOpr_OnRequest(CARNIVAL_OPR_TYPE operate_type, ulong operate_id)
    {
    }

    public void GetFestivalBox_Request()
    {
    }

    public void FestivalReset_Firework(byte festival_id)
    {
    }

    public void FestivalReset_Monster(byte festival_id)
    {
    }

    public void FestivalReset_Gamb(byte festival_id)
    {
    }
}
