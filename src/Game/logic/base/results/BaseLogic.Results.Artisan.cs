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
    /// <summary>Applies a result of the artisan's workshop. False when it is about another feature.</summary>
    private bool OnArtisan(PDWorldClientToClientSC result)
    {
        var artisan = Run.Artizan;
        artisan.UseArtizan.Shrink();
        artisan.Artizan.Shrink();
        var slot = result.GetArg(1);
        var value = result.GetArg(6);
        var slotData = FindSlot(slot);
        switch ((GAME_BUILD_LIST_OPTION_TYPE)result.GetArg(0))
        {
            case GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_UP: OnArtifactSlot(slot, slotData, level: value); break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_BREAK:
                if (slotData is null)
                    break;
                slotData.TopLevel = (ushort)value;
                Notice.Send(NotifyConst.On_DaGongJiang_StageUp_OnCall, slot, value);
                break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_EQUIP_SKILL: OnSkillTaken(result); break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_USE_GOD_EQUIP_SKILL: OnArtifactPutIn(slot: result.GetArg(7), artifact: value); break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_UNINSTALL_GOD_EQUIP_SKILL: OnArtifactTakenOut(slotData); break;
            case GAME_BUILD_LIST_OPTION_ARTIZAN_GET_REWARD:
                artisan.HandBookFlag[value] = true;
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
    }

    private ArtizanSlotData? FindSlot(int slot) => Run.Artizan.UseArtizan.FirstOrNull(worn => worn.Slot == (byte)slot);

    /// <summary>Raises a slot for artifacts. One that the player did not have yet is opened.</summary>
    private void OnArtifactSlot(int slot, ArtizanSlotData? slotData, int level)
    {
        if (slotData is null)
        {
            Run.Artizan.UseArtizan.Add(new ArtizanSlotData { Slot = (byte)slot, Level = (ushort)level });
            Notice.Send(NotifyConst.On_DaGongJiang_SlotUnLock_OnCall, slot);
        }
        else
        {
            slotData.Level = (ushort)level;
            Notice.Send(NotifyConst.On_DaGongJiang_LevelUp_OnCall, slot);
        }

        Save.Offers.OnArtifactSlotRaised(slot, level);
    }

    private void OnArtifactPutIn(int slot, int artifact)
    {
        if (FindSlot(slot) is { } used)
        {
            used.SlotUseID = (ushort)artifact;
            Notice.Send(NotifyConst.On_DaGongJiang_Wear_OnCall, slot);
        }

        ShowAttributeChange(artifact);
    }

    private static void OnArtifactTakenOut(ArtizanSlotData? slotData)
    {
        if (slotData is null)
            return;
        var artifact = slotData.SlotUseID;
        slotData.SlotUseID = ushort.MaxValue;
        Notice.Send(NotifyConst.On_DaGongJiang_Wear_OnCall);
        SoundManager.Instance?.PlayUI(Sounds.TakeOff);
        ShowAttributeChange(artifact);
    }

    /// <summary>Stores a skill that was taken out of a piece of equipment, unless the player wants to keep the one that he has.</summary>
    private void OnSkillTaken(PDWorldClientToClientSC result)
    {
        var artifacts = Run.Artizan.Artizan;
        var artifact = new ArtizanEquipData { ID = result.GetArg(3) };
        var keepsOld = result.GetArg(4) == 1;
        var index = artifacts.Find(artifact);
        var isNew = index < 0;
        if (isNew)
            index = artifacts.Add(artifact);
        if (index >= 0 && (isNew || !keepsOld))
        {
            artifacts[index].ItemID = (uint)result.GetArg(6);
            SetSkill(artifacts[index].EquipSkData, result);
        }

        Notice.Send(NotifyConst.On_DaGongJiang_Tiqu_OnCall);
    }

    private static void SetSkill(EquipSkill skill, PDWorldClientToClientSC result)
    {
        for (byte i = 0; i < 3; i++)
            skill.SkillParam[i] = result.GetArg((byte)(7 + i));
    }

    /// <summary>Shows how the hero's attributes have changed, if the artifact has the skill that makes suits easier to complete.</summary>
    private static void ShowAttributeChange(int artifact)
    {
        var skill = GameConfig.GetValue<int>(Tuning.EasierSuitsSkill);
        var data = Save.Workshop.Find(artifact);
        if (skill >= 1 && data.ID == artifact && data.ItemID != uint.MaxValue && WornEquipment.HasSkill((int)data.ItemID, skill))
            GameLogic.AttributeChangeTips();
    }
}
