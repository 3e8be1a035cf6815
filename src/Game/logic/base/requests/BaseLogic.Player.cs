using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>The player's name, level, money and talents.</summary>
public sealed partial class BaseLogic
{
    /// <summary>Places and points of a plan of talents that the server has not answered yet.</summary>
    private int unanswered;

    /// <summary>Whether a plan of talents is still being bought.</summary>
    public bool IsLearning => unanswered > 0;

    public void ReCharName_Request(string new_char_name, int consume_item) => Request(CMD_RENAME, new_char_name, consume_item);

    public void GetRankReward_Request(byte rank_type) => Request(CMD_GIVE_RANK_REWARD, rank_type);

    /// <summary>Asks for the stamina that time has brought back.</summary>
    public void Charge_AddVigor(int cur_vigor, int cur_time) => Request(CMD_AUTO_ADD_VIGOR, cur_vigor, cur_time);

    /// <summary>Tells what the client has spent, as a negative amount, or gained.</summary>
    public void UpdateMoney(int type, int money) => Request(CMD_UPDATE_MONEY, type, money);

    /// <summary>A stage is won.</summary>
    public void Item_ReportStageSuccess(int new_stage, int is_elite) => Request(CMD_REPORT_STAGE_SUCCESS, new_stage, is_elite);

    public void Item_ResetTahent() => Request(CMD_RESET_TALENT);

    public void EquipSlot_UseTalentPoint(int group_id, bool is_add) => Request(CMD_USE_TALENT_POINT, group_id, Flag(is_add));

    public void EquipSlot__BuildTalentLock(int group_id) => Request(CMD_BUILD_TALENT_LOCK, group_id);

    /// <summary>Buys the places and points of a plan one by one, and all of them, whatever becomes of the connection.</summary>
    public void LearnTalents(IReadOnlyDictionary<int, int> plan) => Surely(() =>
    {
        foreach (var (talent, points) in plan)
            for (var point = Local.Talents.Has(talent) ? 1 : 0; point <= points; point++)
            {
                unanswered++;
                if (point == 0)
                    EquipSlot__BuildTalentLock(talent);
                else
                    EquipSlot_UseTalentPoint(talent, is_add: true);
            }

        if (IsLearning)
            IfAnswered(StopLearning);
    });

    /// <summary>Asks how another player looks.</summary>
    public void FindOtherCharInfo(long char_guid) => Request(CMD_FIND_OTHER_INFO, char_guid);

    /// <summary>Asks for the changes to tables since those that the client has.</summary>
    public void LoadDBC_ConfigData() => Request(CMD_LOAD_DBC_CONFIG_DATA, m_LastUpdateTime);

    public void Item_GMCreateItem(int item_id, int item_num, int opt_type) => Request(CMD_GM_CREATE_ITEM, item_id, item_num, opt_type);

    public void Item_GMCreateCurrenty(int id, int money, int curr_typ, int real_charge) => Request(CMD_GM_CREATE_CURRENTY, id, money, curr_typ, real_charge);

    public void Player_GMLevelUp(int level_up) => Request(CMD_GM_LEVEL_UP, level_up);

    public void Player_GMAddExp(int new_add) => Request(CMD_GM_ADD_EXP, new_add);
}
