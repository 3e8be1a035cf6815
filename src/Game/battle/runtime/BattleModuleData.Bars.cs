using System.Runtime.CompilerServices;
using Game.App;
using Mvc.Patterns;

namespace Game.Battle;

/// <summary>The hit points that stand at the top of the screen: of a room's bosses together, and of a tower that is defended.</summary>
public sealed partial class BattleModuleData
{
    private const string HP = "HP";

    private long BossMaxHP, BossCurrentHP;
    private long TowerMaxHP, TowerCurrentHP;
    private int TowerMaxEnter;

    /// <summary>One for all hits, which come many times a second.</summary>
    private readonly Notification bossHP = new(NotifyConst.BATTLE_UI_BOSSHP_UPDATE, 0f, HP);

    public void AddBossMaxHP(long hp)
    {
        BossMaxHP += hp;
        BossCurrentHP += hp;
        TellBossHP();
    }

    /// <param name="hp">Below 0 for damage.</param>
    public void BossChangeHP(long hp)
    {
        BossCurrentHP += hp;
        TellBossHP();
        if (BossCurrentHP < 1)
            BossHPClear();
    }

    public float GetBossHPPercent() => BossMaxHP == 0 ? 0 : (float)BossCurrentHP / BossMaxHP;

    public void BossHPClear() => BossMaxHP = BossCurrentHP = 0;

    public void UpdateExceptionNum(int num) => TellBoss(num, "EXCEPTIONNUM");

    public void AddUIBuffEffect(string attribute) => TellBoss(attribute, "ADDBUFF");

    public void RemoveUIBuffEffect(string attribute) => TellBoss(attribute, "DELBUFF");

    public void AddTowerMaxHP(long hp)
    {
        TowerMaxHP += hp;
        TowerCurrentHP += hp;
        TellTower();
    }

    /// <param name="hp">0 stands for what one monster destroys that gets in.</param>
    public void TowerChangeHP(long hp)
    {
        TowerCurrentHP += hp != 0 || GetTowerMaxEnter() is not (> 0 and var most) ? hp : -(TowerMaxHP / most);
        if (TowerMaxHP == 0)
            return;
        TellTower();
        if (TowerCurrentHP > 0)
            return;
        TowerHPClear();
        GameLogic.Release.MapCreatorCtrl.ShowTowerResult(success: false, lastMap: false);
    }

    public float GetTowerHPPercent() => TowerMaxHP == 0 ? 0 : (float)TowerCurrentHP / TowerMaxHP;

    public void TowerHPClear() => TowerMaxHP = TowerCurrentHP = 0;

    /// <summary>How many monsters destroy the tower by getting in.</summary>
    public int GetTowerMaxEnter() => TowerMaxEnter == 0 ? TowerMaxEnter = GameConfig.GetTowerMaxEnter() : TowerMaxEnter;

    private void TellBossHP()
    {
        Unsafe.Unbox<float>(bossHP.Body!) = GetBossHPPercent();
        Facade.Instance.NotifyObservers(bossHP);
    }

    private void TellBoss(object body, string type)
    {
        if (BossMaxHP > 0)
            Notice.Send(NotifyConst.BATTLE_UI_BOSSHP_UPDATE, body, type);
    }

    private void TellTower() => Notice.Send(NotifyConst.BATTLE_UI_TOWERHP_UPDATE, GetTowerHPPercent(), HP);
}
