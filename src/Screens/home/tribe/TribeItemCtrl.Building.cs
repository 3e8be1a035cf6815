using Game.App;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Home;

/// <summary>Shows how far the next level of the building is, and whether its products can be collected.</summary>
public sealed partial class TribeItemCtrl
{
    private const int HarvestShareRow = 10012;
    private const int FullEffect = 10008026;

    [View] private Image RewardIcon = null!;
    [View] private SceneObject buildingParent = null!;
    [View] private Label buildingText = null!, priceText = null!;
    [View] private ProgressCtrl progress = null!;

    private readonly EffectLoader fullLight = new();
    private Sequence? harvestCheck, buildingCheck;

    private void StopTimers()
    {
        harvestCheck?.Kill();
        buildingCheck?.Kill();
        lineTimer?.Kill();
    }

    private void SetRewardIcon() => Harvest.ShowIcon(mBuildType, RewardIcon);

    /// <summary>Checks every second whether there is enough to collect, and whether the store is full.</summary>
    private void RefreshReward()
    {
        harvestCheck?.Kill();
        building = Save.GetBuildData(mBuildType);
        if (building.BuildType != mBuildType || building.Level < 1 || mBuildType == Building.ChiefsHut || building.LevelUpTime > 0)
            return;
        var row = Save.Village.RowOf(mBuildType, Math.Min(building.Level, MaxLevel));
        var firstAmount = building.ValueList[0];
        var secondAmount = building.ValueList[1];
        var isHunting = mBuildType == Building.HuntingGround;
        var isFull = isHunting
            ? Save.Hunters.IsFull()
            : firstAmount >= row.ValueNum && secondAmount >= row.ValueNum2 && (firstAmount > 0 || secondAmount > 0);
        var hasEnough = !isHunting && firstAmount > (int)(GameConfig.GetValue<float>(HarvestShareRow) * row.ValueNum);
        getItemBtn.SceneObject.SetActive(isFull || hasEnough);
        ShowFull(isFull);
        harvestCheck = Tweens.After(1, RefreshReward);
    }

    private void ShowFull(bool isFull)
    {
        var hasChanged = isFull != maxParent.ActiveSelf;
        maxParent.SetActive(isFull);
        if (hasChanged)
            fullLight.Show(isFull, FullEffect, MaxText.Transform);
    }

    private void RefreshBuild()
    {
        buildingCheck?.Kill();
        isWorkDone = false;
        bBuilding = false;
        building = Save.GetBuildData(mBuildType);
        var level = Math.Min(building.Level, MaxLevel);
        LevelParent.SetActive(level > 0 && !buildingsWithoutLevel.Contains(mBuildType));
        levelText.Text = level.ToString();
        buildingParent.SetActive(false);
        if (level >= MaxLevel && level > 0)
            return;
        var secondsLeft = building.LevelUpTime - (long)TimeAPI.GetTime();
        if (building.LevelUpTime <= 0)
            ShowNextLevel(level);
        else if (secondsLeft > 0)
            ShowProgress(level, secondsLeft);
        else
            ShowFinished();
    }

    private void ShowProgress(int level, long secondsLeft)
    {
        bBuilding = true;
        buildingParent.SetActive(true);
        buildingText.Text = Amounts.TimeLeft(secondsLeft + 1, isShort: true);
        progress.Value = 1 - secondsLeft / (float)Math.Max(1, Save.Village.RowOf(mBuildType, level).BuildLevelUpTime);
        buildingCheck = Tweens.After(1, RefreshBuild);
    }

    private void ShowFinished()
    {
        isWorkDone = true;
        finshedBtn.SceneObject.SetActive(true);
        RereshPanelRed();
        FinishedBuild();
    }

    private void ShowNextLevel(int level)
    {
        canBuildBtn.SceneObject.SetActive(level == 0);
        if (level == 0)
            ShowBuildPrice();
        levelupBtn.SceneObject.SetActive(level > 0 && CanLevelup() && GoldEnough());
    }

    /// <summary>Shows the price of the first level beside the hammer. A press on the hammer builds without another question.</summary>
    private void ShowBuildPrice()
    {
        var price = Save.Village.RowOf(mBuildType, level: 0).Costs.Costs();
        priceText.Transform.Parent!.SceneObject.SetActive(price.Count > 0);
        priceText.Text = Prices.Write(price);
    }

    /// <summary>Begins the next level; if that is not possible yet, shows what it takes.</summary>
    private void BuildTribe()
    {
        if (!buildingsWithoutLevel.Contains(mBuildType) && !(GoldEnough() && Save.Village.CanRaise(building)))
        {
            AskAboutBuilding(TribeBuildInfoUICtrl.AsksToBegin);
            return;
        }

        SoundManager.Instance?.PlayUI(Sounds.Build);
        Save.base_lg.Player_BuildListLevelUp(mBuildType);
        if (mBuildType == Building.HeroTower)
            Save.SetHeroModeIdx(FirstSteps.HeroRoadBegun);
        EndCurrentGuide();
    }

    private void FinishedBuild()
    {
        if (!Save.base_lg.Player_BuildListLevelUpComplate(mBuildType))
            return;
        ServerWait.LetGainsFlyFrom(Transform.Position);
        SoundManager.Instance?.PlayOnce(Sounds.Built);
        WindowUI.CloseWindow(WindowID.WindowID_TribeBuildInfo);
    }

    private void GetReward()
    {
        getItemBtn.SceneObject.SetActive(false);
        Harvest.TakeProducts(mBuildType, getItemBtn, onMap: true);
    }
}
