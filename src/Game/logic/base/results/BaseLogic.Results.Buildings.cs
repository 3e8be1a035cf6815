using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Battle;
using Game.Services;
using Game.Ui;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>Buildings, kitchen and smithy.</summary>
public sealed partial class BaseLogic
{
    /// <summary>
    /// Applies the result of <see cref="Player_BuildListOption"/>. Argument 0 is the option, argument 1 mostly the building. In most
    /// results the new values begin with argument 6.
    /// </summary>
    private void OnBuildListOption(PDWorldClientToClientSC result)
    {
        var building = FindBuilding(result.GetArg(1));
        switch ((GAME_BUILD_LIST_OPTION_TYPE)result.GetArg(0))
        {
            case GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP or GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_SPEED_UP when building is not null:
                building.LevelUpTime = result.GetArg(6);
                Notice.Send(NotifyConst.Build_LevelUp_OnCall, building.BuildType);
                break;
            case GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_COMPLATE when building is not null: OnBuilt(building, result); break;
            case GAME_BUILD_LIST_OPTION_BUILD_GET_REWARD when building is not null: OnCollected(building, result); break;
            case GAME_BUILD_LIST_OPTION_OPEN_BUILD: OnBuildingOpened(result); break;
            case GAME_BUILD_LIST_OPTION_BUILD_HUNTING_START when building is not null: building.UpdateTime = result.GetArg(6); break;
            case GAME_BUILD_LIST_OPTION_BUILD_HUNTING_REWARD when building is not null: building.UpdateTime = 0; break;
            case GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD: OnHunt(result); break;
            case GAME_BUILD_LIST_OPTION_BUILD_GM_RESET_PRODUCT_TIME: OnProductionReset(result.GetArg(6)); break;
            case GAME_BUILD_LIST_OPTION_BUILD_COOKING_PRODUCTION: OnCooking(result); break;
            case GAME_BUILD_LIST_OPTION_BUILD_COOKING_USE when DishOf(result.GetArg(2)) is { } dish: dish.HaveNum = result.GetArg(6); break;
            case GAME_BUILD_LIST_OPTION_BUILD_COOKING_COMPLETE when DishOf(result.GetArg(3)) is { } dish:
                dish.UpdateTime = 0;
                dish.HaveNum = result.GetArg(4);
                Run.CookingBox.CookingNum = result.GetArg(5);
                break;
            case GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START: OnForging(result); break;
            case GAME_BUILD_LIST_OPTION_BUILD_SMITH_GET_REWARD:
                UpdateFurnace(result.GetArg(1), static furnace => furnace.CleanUpData());
                break;
            case GAME_BUILD_LIST_OPTION_BUILD_SMITH_OPEN_SLOT:
                UpdateFurnace(result.GetArg(2), furnace => furnace.IsLock = result.GetArg_BYTE(3));
                Notice.Send(NotifyConst.Forge_UpdateSlot_OnCall, result.GetArg(2));
                break;
            case GMAE_BUILD_LIST_OPTION_BUILD_SPEED_FINAL:
                UpdateFurnace(result.GetArg(1), furnace => furnace.Duration = result.GetArg(6));
                Notice.Send(NotifyConst.Forge_UpdateSlot_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_BUILD_SMITH_INFO: Save.Furnaces.KeepRecipe(result.GetArg_INT64(1)); break;
            case GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA:
                Save.Furnaces.KeepRecipe(result.GetArg_INT64(1));
                Notice.Send(NotifyConst.Forge_UpdatePlan_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA_DEL:
                Save.Furnaces.DropRecipe(result.GetArg_INT64(1));
                Notice.Send(NotifyConst.Forge_UpdatePlan_OnCall);
                break;
            default: OnFeatureOption(result); break;
        }
    }

    private void OnBuilt(BuildListInfo building, PDWorldClientToClientSC result)
    {
        building.Level = result.GetArg(6);
        building.LevelUpTime = 0;
        building.UpdateTime = result.GetArg(7);
        Notice.Send(NotifyConst.Build_Complete_OnCall, building.BuildType);
        if (building.Level == 1)
        {
            Notice.Send(NotifyConst.Build_JieSuo_OnCall, building.BuildType);
            TipsUIManager.Instance.Show(GameTexts.Text("建造完成", GameTexts.Text($"Tribe_{building.BuildType}")));
            CommonNews.AnnounceReady(building.BuildType);
        }

        Save.Offers.Trigger("[建筑开放]", building.BuildType);
        Save.Offers.OnBuildingRaised(building.BuildType, building.Level);
        GameLogic.AttributeChangeTips();
    }

    private void OnCollected(BuildListInfo building, PDWorldClientToClientSC result)
    {
        var isHunt = building.BuildType == Building.HuntingGround;
        var hasStore = HasStore(building);
        // The hunting ground keeps two kinds of loot. The server says which of them the player has got.
        if (isHunt)
            for (byte part = 0; part < 2; part++)
                if (result.GetArg((byte)(6 + part)) == 1)
                    building.ValueList[part] = 0;
        if (hasStore)
            building.ValueList[0] = 0;
        if (isHunt || hasStore)
            building.UpdateTime = result.GetArg(6);
        Notice.Send(NotifyConst.Build_GetReward_OnCall, building.BuildType);
        if (!isHunt)
            return;
        GainTips.WarnIfBagFull();
        ShowHunt(isHarvest: true);
    }

    private void OnHunt(PDWorldClientToClientSC result)
    {
        var isForStamina = result.GetArg(2) == 1;
        if (!isForStamina)
        {
            Run.HuntingTimes = result.GetArg_BYTE(6);
            Run.HuntingFreeTimes = result.GetArg_BYTE(7);
        }

        ShowHunt(isHarvest: false);
        GainTips.WarnIfBagFull();
    }

    /// <summary>Whether a building keeps all that it has produced in one value, until the player collects it.</summary>
    private static bool HasStore(BuildListInfo building) =>
        building.BuildType is Building.ChiefsHut or Building.LumberMill or Building.Quarry
            or Building.PetHouse or Building.TalentAltar or Building.Forge;

    private static void ShowHunt(bool isHarvest)
    {
        Notice.Send(NotifyConst.ShouLie_GetReward_OnCall);
        Notice.Send(NotifyConst.Windows.Hunted, isHarvest);
    }

    private void OnBuildingOpened(PDWorldClientToClientSC result)
    {
        var building = new BuildListInfo { BuildType = result.GetArg(1), Level = 1, UpdateTime = result.GetArg(7) };
        Run.BuildList.Update(result.GetArg(6), building);
        Save.Offers.Trigger("[建筑开放]", result.GetArg(1));
    }

    private void OnProductionReset(int time)
    {
        foreach (var building in Run.BuildList.AsSpan())
        {
            if (building.BuildType == Building.HuntingGround)
                building.ValueList.Set(2, time);
            building.UpdateTime = time;
        }

        for (byte kind = 0; kind < Run.FreeStoneRefreshTime.GetMaxNum(); kind++)
            Run.FreeStoneRefreshTime.Set(kind, time);
        Run.LotteryType3FreeTime = 0;
        Run.MusicData.LastDaily = 0;
    }

    /// <summary>Takes over what a building has produced by itself.</summary>
    private void OnBuildAutoProduct(PDWorldClientToClientSC result)
    {
        if (FindBuilding(result.GetArg(0)) is not { } building
            || building.BuildType is not (Building.ChiefsHut or >= Building.LumberMill and <= Building.Forge))
            return;
        building.UpdateTime = result.GetArg(1);
        var valueCount = building.BuildType == Building.HuntingGround ? 3 : 1;
        for (byte i = 0; i < valueCount; i++)
            building.ValueList.Set(i, result.GetArg((byte)(2 + i)));
    }

    private BuildCookingInfo? DishOf(int id) =>
        Run.CookingBox.CookingList.FirstOrNull(dish => dish.CookingID == id);

    private void OnCooking(PDWorldClientToClientSC result)
    {
        var dishes = Run.CookingBox.CookingList;
        if (DishOf(result.GetArg(2)) is null)
            dishes.Update(result.GetArg(7), new BuildCookingInfo { CookingID = result.GetArg(2) });
        dishes[result.GetArg(7)].UpdateTime = result.GetArg(6);
        Run.CookingBox.CookingNum = result.GetArg(8);
    }

    /// <summary>The record of a furnace; an unused record when there is no such furnace.</summary>
    private SmithProcessData FurnaceRecord(int slot) => Run.ProcessBox.ProcessList[slot];

    /// <summary>Changes the record of a furnace, and lets the smithy show the furnace as it is now.</summary>
    private void UpdateFurnace(int slot, Action<SmithProcessData> change)
    {
        var furnace = FurnaceRecord(slot);
        change(furnace);
        Save.Furnaces.SetFurnace(furnace, slot);
    }

    private void OnSmithPlans(PDSmithListBox packet)
    {
        var plans = new DBSmithFormulaData();
        plans.CopyFrom(packet.SmithFormulaData);
        Save.Furnaces.SetAllRecipes(plans.TotalFormulatData.AsSpan().ToArray(), []);
    }

    /// <summary>Takes over what a furnace forges. Only a piece that takes some time has a job number.</summary>
    private void OnForging(PDWorldClientToClientSC result)
    {
        var slot = result.GetArg(9);
        var job = result.GetArg_INT64(1);
        var item = result.GetArg(3);
        var count = result.GetArg(4);
        var furnace = FurnaceRecord(slot);
        furnace.CreateTime = result.GetArg(2);
        furnace.Duration = result.GetArg(5);
        if (job > 0)
        {
            furnace.UID = job;
            furnace.ItemID = item;
            furnace.ItemNum = count;
        }

        Save.Furnaces.SetFurnace(furnace, slot);
        if (job > 0)
            Notice.Send(NotifyConst.Forge_UpdateSlot_OnCall, slot);
        List<int> forged = [slot, item, count, result.GetArg(6), result.GetArg(7)];
        Notice.Send(NotifyConst.Forge_Start_OnCall, forged);
        Save.Badges.Refresh();
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_FORGE_EQUIP);
    }
}
