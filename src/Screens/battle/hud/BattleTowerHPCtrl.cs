using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows the health of the house that the hero defends, and how many monsters have come.</summary>
public sealed partial class BattleTowerHPCtrl : BattleTopBar
{
    private const int EnterEffect = 10008321;

    [View] private Label Total_Num = null!, TowerName = null!;

    private readonly EffectLoader effect = new();
    private int totalNum, curNum, curEnterNum;

    public override void DeInit()
    {
        effect.StopLoad();
        base.DeInit();
    }

    /// <summary>Shows the health of the house, from 0 to 1. Each time it falls, one monster has got in.</summary>
    public void UpdateTowerHP(float value)
    {
        if (value <= 0)
        {
            Show(false);
            return;
        }

        SetFill(value);
        if (value == 1 || curEnterNum >= GameLogic.Hold.BattleData.GetTowerMaxEnter())
            return;
        curEnterNum++;
        RefreshNum(curEnterNum);
        TipsUIManager.Instance.Show(Text("不好，有怪物进入部落中"));
        effect.PlayUIEffect(EnterEffect, child.Transform);
    }

    public void UpdateMaxMonster(int max)
    {
        totalNum = max;
        Write();
    }

    public void UpdateMonster(int entered)
    {
        curNum += entered;
        Write();
    }

    /// <summary>Stores how many monsters got in, for a battle that is resumed.</summary>
    public void RefreshNum(int enteredMonsters)
    {
        if (Save.BattleIn is not { } run)
            return;
        run.MonsterEnterNum = enteredMonsters;
        run.Refresh();
    }

    protected override void OnShow(bool isShown)
    {
        curEnterNum = isShown ? Math.Max(0, Save.BattleIn?.MonsterEnterNum ?? 0) : 0;
        if (!isShown)
            totalNum = curNum = 0;
        Write();
    }

    private void Write()
    {
        // The total is 0 until the first monster comes.
        Total_Num.Text = totalNum > 0 ? Text("敌人总数量：%s1/%s2", curNum, totalNum) : "";
        TowerName.Text = Text("酋长屋");
    }
}
