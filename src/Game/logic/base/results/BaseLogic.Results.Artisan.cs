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
    private bool OnArtisan(PDWorldClientToClientSC result)
    {
        var artisan = Run.Artizan;
        artisan.UseArtizan.Shrink();
        artisan.Artizan.Shrink();
        var slotData = Find(result.GetArg(1));
        switch ((GAME_BUILD_LIST_OPTION_TYPE)result.GetArg(0))
        {
            case GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_UP:
                if (slotData is null)
                    artisan.UseArtizan.Add(new ArtizanSlotData { Slot = result.GetArg_BYTE(1), Level = (ushort)result.GetArg(6) });
                else
                    slotData.Level = (ushort)result.GetArg(6);
                Notice.Send(slotData is null ? NotifyConst.On_DaGongJiang_SlotUnLock_OnCall : NotifyConst.On_DaGongJiang_LevelUp_OnCall,
                    result.GetArg(1));
                Local.Offers.OnArtifactPlace(result.GetArg(1), result.GetArg(6));
                break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_BREAK:
                if (slotData is null)
                    break;
                slotData.TopLevel = (ushort)result.GetArg(6);
                Notice.Send(NotifyConst.On_DaGongJiang_StageUp_OnCall, result.GetArg(1), result.GetArg(6));
                break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_EQUIP_SKILL: OnSkillTaken(result); break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_USE_GOD_EQUIP_SKILL:
                if (Find(result.GetArg(7)) is { } used)
                {
                    used.SlotUseID = (ushort)result.GetArg(6);
                    Notice.Send(NotifyConst.On_DaGongJiang_Wear_OnCall, result.GetArg(7));
                }

                TellAttributes(result.GetArg(6));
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
                artisan.HandBookFlag[result.GetArg(6)] = true;
                Notice.Send(NotifyConst.On_GetArtizanHandBookReward_OnCall);
                GameLogic.AttributeChangeTips();
                break;
            case GAME_BUILD_LIST_OPTION_ANTIZAN_GOD_SKILL:
                if (Items.GetItem(new BOX_POS(result.GetArg_BYTE(4), (uint)result.GetArg(5))) is { } item)
                    SetSkill(item.Skills, result);
                Notice.Send(NotifyConst.On_DaGongJiang_SkillShift_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_FORMULA_USE: Notice.Send(NotifyConst.On_Use_Formula_OnCall, result.GetArg(1)); break;
            default: return false;
        }

        return true;

        ArtizanSlotData? Find(int slot) =>
            artisan.UseArtizan.FirstOrNull(worn => worn.Slot == (byte)slot);
    }

    /// <summary>A skill was taken out of a piece of equipment. The player may have chosen to keep the one that he has.</summary>
    private void OnSkillTaken(PDWorldClientToClientSC result)
    {
        var list = Run.Artizan.Artizan;
        var index = list.Find(new ArtizanEquipData { ID = result.GetArg(3) });
        var isNew = index < 0;
        if (isNew)
            index = list.Add(new ArtizanEquipData { ID = result.GetArg(3) });
        if (index >= 0 && (isNew || result.GetArg(4) != 1))
        {
            list[index].ItemID = (uint)result.GetArg(6);
            SetSkill(list[index].EquipSkData, result);
        }

        Notice.Send(NotifyConst.On_DaGongJiang_Tiqu_OnCall);
    }

    private static void SetSkill(EquipSkill skill, PDWorldClientToClientSC result)
    {
        for (byte i = 0; i < 3; i++)
            skill.SkillParam[i] = result.GetArg((byte)(7 + i));
    }

    /// <summary>An artifact that completes suits changes what the hero can do.</summary>
    private static void TellAttributes(int artifact)
    {
        var skill = GameConfig.GetValue<int>(Tuning.EasierSuits);
        var data = Local.Workshop.Find(artifact);
        if (skill >= 1 && data.ID == artifact && data.ItemID != uint.MaxValue && WornEquipment.HasSkill((int)data.ItemID, skill))
            GameLogic.AttributeChangeTips();
    }
}
