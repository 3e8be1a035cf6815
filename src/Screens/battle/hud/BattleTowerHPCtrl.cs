using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows the health of the house that the hero defends, and how many monsters have come.</summary>
public sealed partial class BattleTowerHPCtrl : BattleTopBar
{
    private const int EnterEffect = 10008321;

    [View] private Label Total_Num = null!, TowerName = null!;

    private readonly EffectLoader effect = new();
    private int totalMonsters, arrivedMonsters, monstersInside;

    public override void DeInit()
    {
        effect.StopLoad();
        base.DeInit();
    }

    /// <summary>Shows the health of the house, from 0 to 1. Each time it falls, one monster has got in.</summary>
    public void UpdateTowerHP(float healthRatio)
    {
        if (healthRatio <= 0)
        {
            Show(false);
            return;
        }

        SetFill(healthRatio);
        if (healthRatio == 1 || monstersInside >= GameLogic.Hold.BattleData.GetTowerMaxEnter())
            return;
        monstersInside++;
        RefreshNum(monstersInside);
        TipsUIManager.Instance.Show(Text("不好，有怪物进入部落中"));
        effect.PlayUIEffect(EnterEffect, child.Transform);
    }

    public void UpdateMaxMonster(int max)
    {
        totalMonsters = max;
        ShowTexts();
    }

    public void UpdateMonster(int newMonsters)
    {
        arrivedMonsters += newMonsters;
        ShowTexts();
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
        monstersInside = isShown ? Math.Max(0, Save.BattleIn?.MonsterEnterNum ?? 0) : 0;
        if (!isShown)
            totalMonsters = arrivedMonsters = 0;
        ShowTexts();
    }

    private void ShowTexts()
    {
        // The total is 0 until the first monster comes.
        Total_Num.Text = totalMonsters > 0 ? Text("敌人总数量：%s1/%s2", arrivedMonsters, totalMonsters) : "";
        TowerName.Text = Text("酋长屋");
    }
}
