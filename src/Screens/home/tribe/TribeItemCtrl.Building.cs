using Game.App;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Home;

/// <summary>A building grows and produces, whether the player looks or not.</summary>
public sealed partial class TribeItemCtrl
{
    private const int HarvestFrom = 10012, FullEffect = 10008026;

    [View] private Image RewardIcon = null!;
    [View] private SceneObject buildingParent = null!;
    [View] private Label buildingText = null!, priceText = null!;
    [View] private ProgressCtrl progress = null!;

    private readonly EffectLoader fullEffect = new();
    private Sequence? harvest, building;

    /// <summary>The end of the work that the server was told of. Much is refreshed before it answers.</summary>
    private int reported;

    private void StopCounting()
    {
        harvest?.Kill();
        building?.Kill();
        news?.Kill();
    }

    private void SetRewardIcon() => Harvest.ShowIcon(mBuildType, RewardIcon);

    /// <summary>Enough to collect shows a button, a full store says so.</summary>
    private void RefreshReward()
    {
        harvest?.Kill();
        buildData = Save.GetBuildData(mBuildType);
        if (buildData.BuildType != mBuildType || buildData.Level < 1 || mBuildType == Building.ChiefsHut || buildData.LevelUpTime > 0)
            return;
        var row = Save.Village.RowOf(mBuildType, Math.Min(buildData.Level, MaxLevel));
        var first = buildData.ValueList[0];
        var second = buildData.ValueList[1];
        var isFull = mBuildType == Building.HuntingGround
            ? Save.Hunters.IsFull()
            : first >= row.ValueNum && second >= row.ValueNum2 && (first > 0 || second > 0);
        getItemBtn.SceneObject.SetActive(isFull
            || mBuildType != Building.HuntingGround && first > (int)(GameConfig.GetValue<float>(HarvestFrom) * row.ValueNum));
        ShowFull(isFull);
        harvest = Tweens.After(1, RefreshReward);
    }

    private void ShowFull(bool isFull)
    {
        var isNew = isFull != maxParent.ActiveSelf;
        maxParent.SetActive(isFull);
        if (isNew)
            fullEffect.Show(isFull, FullEffect, MaxText.Transform);
    }

    private void RefreshBuild()
    {
        building?.Kill();
        isBuildFinish = false;
        bBuilding = false;
        buildData = Save.GetBuildData(mBuildType);
        var level = Math.Min(buildData.Level, MaxLevel);
        LevelParent.SetActive(level > 0 && !plain.Contains(mBuildType));
        levelText.Text = level.ToString();
        buildingParent.SetActive(false);
        if (level >= MaxLevel && level > 0)
            return;
        var left = buildData.LevelUpTime - (long)TimeAPI.GetTime();
        bBuilding = buildData.LevelUpTime > 0 && left > 0;
        buildingParent.SetActive(bBuilding);
        if (bBuilding)
        {
            buildingText.Text = Amounts.TimeLeft(left + 1, newStyle: true);
            progress.Value = 1 - left / (float)Math.Max(1, Save.Village.RowOf(mBuildType, level).BuildLevelUpTime);
            building = Tweens.After(1, RefreshBuild);
        }
        else if (buildData.LevelUpTime > 0)
        {
            isBuildFinish = true;
            finshedBtn.SceneObject.SetActive(true);
            RereshPanelRed();
            if (reported == buildData.LevelUpTime)
                return;
            reported = buildData.LevelUpTime;
            FinishedBuild();
        }
        else
        {
            canBuildBtn.SceneObject.SetActive(level == 0);
            if (level == 0)
                ShowFirstPrice();
            levelupBtn.SceneObject.SetActive(level > 0 && CanLevelup() && GoldEnough());
        }
    }

    /// <summary>The hammer begins at once, so the price stands beside it.</summary>
    private void ShowFirstPrice()
    {
        var price = Save.Village.RowOf(mBuildType, 0).Costs.Costs();
        priceText.Transform.Parent!.SceneObject.SetActive(price.Count > 0);
        priceText.Text = Prices.Write(price);
    }

    /// <summary>Lays the next stone; who cannot yet is shown what it takes.</summary>
    private void BuildTribe()
    {
        if (!plain.Contains(mBuildType) && !(GoldEnough() && Save.Village.CanRaise(buildData)))
        {
            ShowBuild(0);
            return;
        }

        SoundManager.Instance?.PlayUI(Sounds.Build);
        Save.base_lg.Player_BuildListLevelUp(mBuildType);
        if (mBuildType == Building.HeroTower)
            Save.SetHeroModeIdx(2);
        OverCurrentGuide();
    }

    private void FinishedBuild()
    {
        SoundManager.Instance?.PlayUI(Sounds.Built);
        WindowUI.CloseWindow(WindowID.WindowID_TribeBuildInfo);
        Save.base_lg.Player_BuildListLevelUpComplate(mBuildType);
    }

    private void GetReward()
    {
        getItemBtn.SceneObject.SetActive(false);
        Harvest.Take(mBuildType, getItemBtn, onMap: true);
    }
}
