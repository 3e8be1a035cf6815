namespace ClientLogic.Logic;

/// <summary>Star levels of maps, and settings that the server kept on request. It has none of this any more and sends settings unasked.</summary>
public sealed partial class BaseLogic
{
    public int GetStarLevel(ushort map_id) => 0;

    public void SetStarLevel(ushort map_id, byte star_level)
    {
    }

    public RowData? GetLastSectionConf(byte scene_rank_type, byte section_type) => null;

    public void OnMapStarLevel_Request(ushort map_id, byte level)
    {
    }

    public void OnStarReward_Request(byte rank_type, byte section_type, byte reward_idx)
    {
    }

    public void ClientSetting_Request()
    {
    }

    public void ClientDataFlag_Request(ushort flag_idx, bool flag)
    {
    }

    public void ClientDataUserGuide_Request(int key, int val, bool is_compare_data)
    {
    }
}
