using System.Collections.Frozen;
using Game.App;

namespace Screens.Home;

/// <summary>A building grows and produces, whether the player looks or not.</summary>
public sealed partial class TribeItemCtrl
{
    private const int HarvestFrom = 10012, HuntingGround = 5, FullEffect = 10008026;

    private static readonly FrozenDictionary<int, string> rewardIcons = new Dictionary<int, string>()
    {
        [3] = "202001", [4] = "202002", [5] = "Main_Back_01_11", [6] = "MainPanel2_33", [7] = "MainPanel2_09", [8] = "MainPanel2_17",
    }.ToFrozenDictionary();

    /// <summary>What each building produces, by its place in the player's purse.</summary>
    private static readonly FrozenDictionary<int, int> products = new Dictionary<int, int>() { [0] = 1, [3] = 7, [4] = 6, [6] = 10, [7] = 9, [8] = 8 }.ToFrozenDictionary();

    [View] private Image RewardIcon = null!;
    [View] private SceneObject buildingParent = null!;
    [View] private Label buildingText = null!;
    [View] private ProgressCtrl progress = null!;

    private readonly EffectLoader fullEffect = new();
    private Sequence? harvest, building;

    private void StopCounting()
    {
        harvest?.Kill();
        building?.Kill();
    }

    private void SetRewardIcon() => SpriteManager.GetUICommon(rewardIcons.GetValueOrDefault(mBuildType, "Currency_Key"), RewardIcon);

    /// <summary>Enough to collect shows a button, a full store says so.</summary>
    private void RefreshReward()
    {
        harvest?.Kill();
        mBuildData = Save.GetBuildData(mBuildType);
        if (mBuildData.BuildType != mBuildType || mBuildData.Level < 1 || mBuildType == 0 || mBuildData.LevelUpTime > 0)
            return;
        var row = Save.GetBuildInfo(mBuildType, Math.Min(mBuildData.Level, MaxLevel));
        var (first, second) = (mBuildData.ValueList[0], mBuildData.ValueList[1]);
        var isFull = mBuildType == HuntingGround ? Save.IsShouLieRewardFull() : first >= row.ValueNum && second >= row.ValueNum2 && (first > 0 || second > 0);
        getItemBtn.SceneObject.SetActive(isFull || mBuildType != HuntingGround && first > (int)(GameConfig.GetValue<float>(HarvestFrom) * row.ValueNum));
        ShowFull(isFull);
        harvest = Tweens.After(1, RefreshReward);
    }

    private void ShowFull(bool isFull)
    {
        if (isFull != maxParent.ActiveSelf)
            Play(fullEffect, FullEffect, mRedNode, isFull);
        maxParent.SetActive(isFull);
        RewardIcon.SceneObject.SetActive(!isFull);
    }

    private void RefreshBuild()
    {
        building?.Kill();
        (IsBuildFinish, bBuilding) = (false, false);
        mBuildData = Save.GetBuildData(mBuildType);
        var level = Math.Min(mBuildData.Level, MaxLevel);
        LevelParent.SetActive(level > 0 && !plain.Contains(mBuildType));
        levelText.Text = level.ToString();
        buildingParent.SetActive(false);
        if (level >= MaxLevel && level > 0)
            return;
        var left = mBuildData.LevelUpTime - (long)TimeAPI.GetTime();
        bBuilding = mBuildData.LevelUpTime > 0 && left > 0;
        buildingParent.SetActive(bBuilding);
        if (bBuilding)
        {
            buildingText.Text = Save.UpdateTimeText(left + 1, newStyle: false);
            progress.Value = 1 - left / (float)Math.Max(1, Save.GetBuildInfo(mBuildType, level).BuildLevelUpTime);
            building = Tweens.After(1, RefreshBuild);
        }
        else if (mBuildData.LevelUpTime > 0)
        {
            IsBuildFinish = true;
            finshedBtn.SceneObject.SetActive(true);
            RereshPanelRed();
            FinshedBuild();
        }
        else
        {
            canBuildBtn.SceneObject.SetActive(level == 0);
            levelupBtn.SceneObject.SetActive(level > 0 && CanLevelup() && GoldEnough());
        }
    }

    private void Build()
    {
        SoundManager.Instance?.PlayUI(1060002);
        Save.base_lg.Player_BuildListLevelUp(mBuildType);
    }

    private void FinshedBuild()
    {
        SoundManager.Instance?.PlayUI(1060005);
        WindowUI.CloseWindow(WindowID.WindowID_TribeBuildInfo);
        Save.base_lg.Player_BuildListLevelUpComplate(mBuildType);
    }

    /// <summary>What is collected flies to the bar when the server has confirmed it.</summary>
    private void GetReward()
    {
        Save.ClearFly();
        if (products.TryGetValue(mBuildType, out var currency))
        {
            var (amount, more) = (mBuildData.ValueList[0], (int)((Save.HaveTeQuanWelfare() - 1) * mBuildData.ValueList[0]));
            Save.AddFlyCurrency(new(currency, more > 0 ? $"{amount}+{more}" : $"{amount}", getItemBtn.Transform.Position));
        }

        Save.base_lg.Player_BuildListGetReward(mBuildType);
        SoundManager.Instance?.PlayUI(ClickSound);
    }
}
