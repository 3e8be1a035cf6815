using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Services;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>What comes of work in the artisan's workshop.</summary>
public sealed partial class BaseLogic
{
    /// <summary>False for another feature.</summary>
    private bool OnArtisan(PDWorldClientToClientSC r)
    {
        var artisan = Run.Artizan;
        artisan.UseArtizan.Shrink();
        artisan.Artizan.Shrink();
        var slotData = Find(r.GetArg(1));
        switch ((GAME_BUILD_LIST_OPTION_TYPE)r.GetArg(0))
        {
            case GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_UP:
                if (slotData is null)
                    artisan.UseArtizan.Add(new ArtizanSlotData { Slot = r.GetArg_BYTE(1), Level = (ushort)r.GetArg(6) });
                else
                    slotData.Level = (ushort)r.GetArg(6);
                Notice.Send(slotData is null ? NotifyConst.On_DaGongJiang_SlotUnLock_OnCall : NotifyConst.On_DaGongJiang_LevelUp_OnCall,
                    r.GetArg(1));
                Local.Offers.OnArtifactPlace(r.GetArg(1), r.GetArg(6));
                break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_BREAK:
                if (slotData is null)
                    break;
                slotData.TopLevel = (ushort)r.GetArg(6);
                Notice.Send(NotifyConst.On_DaGongJiang_StageUp_OnCall, r.GetArg(1), r.GetArg(6));
                break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_EQUIP_SKILL: OnSkillTaken(r); break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_USE_GOD_EQUIP_SKILL:
                if (Find(r.GetArg(7)) is { } used)
                {
                    used.SlotUseID = (ushort)r.GetArg(6);
                    Notice.Send(NotifyConst.On_DaGongJiang_Wear_OnCall, r.GetArg(7));
                }

                TellAttributes(r.GetArg(6));
                break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_UNINSTALL_GOD_EQUIP_SKILL:
                if (slotData is null)
                    break;
                var old = slotData.SlotUseID;
                slotData.SlotUseID = ushort.MaxValue;
                Notice.Send(NotifyConst.On_DaGongJiang_Wear_OnCall);
                SoundManager.Instance?.PlayUI(Sounds.TakeOff);
                TellAttributes(old);
                break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_GET_REWARD:
                artisan.HandBookFlag[r.GetArg(6)] = true;
                Notice.Send(NotifyConst.On_GetArtizanHandBookReward_OnCall);
                GameLogic.AttributeChangeTips();
                break;
            case GAME_BUILD_LIST_OPTION_ANTIZAN_GOD_SKILL:
                if (Items.GetItem(new BOX_POS(r.GetArg_BYTE(4), (uint)r.GetArg(5))) is { } item)
                    SetSkill(item.Skills, r);
                Notice.Send(NotifyConst.On_DaGongJiang_SkillShift_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_FORMULA_USE: Notice.Send(NotifyConst.On_Use_Formula_OnCall, r.GetArg(1)); break;
            default: return false;
        }

        return true;

        ArtizanSlotData? Find(int slot) =>
            artisan.UseArtizan.FirstOrNull(worn => worn.Slot == (byte)slot);
    }

    /// <summary>A skill was taken out of a piece of equipment. The player may have chosen to keep the one that he has.</summary>
    private void OnSkillTaken(PDWorldClientToClientSC r)
    {
        var list = Run.Artizan.Artizan;
        var index = list.Find(new ArtizanEquipData { ID = r.GetArg(3) });
        var isNew = index < 0;
        if (isNew)
            index = list.Add(new ArtizanEquipData { ID = r.GetArg(3) });
        if (index >= 0 && (isNew || r.GetArg(4) != 1))
        {
            list[index].ItemID = (uint)r.GetArg(6);
            SetSkill(list[index].EquipSkData, r);
        }

        Notice.Send(NotifyConst.On_DaGongJiang_Tiqu_OnCall);
    }

    private static void SetSkill(EquipSkill skill, PDWorldClientToClientSC r)
    {
        for (byte i = 0; i < 3; i++)
            skill.SkillParam[i] = r.GetArg((byte)(7 + i));
    }

    private void TellAttributes(int artifact)
    {
        if (GameConfig.GetValue<int>(Tuning.EasierSuits) is >= 1 and var skill
            && Local.Workshop.Find(artifact) is { } data && data.ID == artifact && data.ItemID != uint.MaxValue
            && WornEquipment.HasSkill((int)data.ItemID, skill))
            GameLogic.AttributeChangeTips();
    }
}
