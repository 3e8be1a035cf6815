using System.Runtime.CompilerServices;
using Game.App;
using Mvc.Patterns;

namespace Game.Battle;

/// <summary>
/// The hit points at the top of the screen: those of all bosses in the room together, or those of the tower that is defended.
/// </summary>
public sealed partial class BattleModuleData
{
    private const string HPUpdateType = "HP";

    private long bossMaxHP, bossCurrentHP;
    private long towerMaxHP, towerCurrentHP;
    private int towerMaxEnter;

    /// <summary>The same notification is sent again for each hit, because hits come many times a second.</summary>
    private readonly Notification bossHP = new(NotifyConst.BATTLE_UI_BOSSHP_UPDATE, 0f, HPUpdateType);

    public void AddBossMaxHP(long hp)
    {
        bossMaxHP += hp;
        bossCurrentHP += hp;
        SendBossHP();
    }

    /// <param name="hp">Below 0 for damage.</param>
    public void BossChangeHP(long hp)
    {
        bossCurrentHP += hp;
        SendBossHP();
        if (bossCurrentHP < 1)
            BossHPClear();
    }

    public float GetBossHPPercent() => bossMaxHP == 0 ? 0 : (float)bossCurrentHP / bossMaxHP;

    public void BossHPClear() => bossMaxHP = bossCurrentHP = 0;

    public void UpdateExceptionNum(int count) => SendBossChange(count, "EXCEPTIONNUM");

    public void AddUIBuffEffect(string attribute) => SendBossChange(attribute, "ADDBUFF");

    public void RemoveUIBuffEffect(string attribute) => SendBossChange(attribute, "DELBUFF");

    public void AddTowerMaxHP(long hp)
    {
        towerMaxHP += hp;
        towerCurrentHP += hp;
        SendTowerHP();
    }

    /// <param name="hp">The change; 0 stands for the damage of one monster that gets into the tower.</param>
    public void TowerChangeHP(long hp)
    {
        towerCurrentHP += hp == 0 ? -GetIntruderDamage() : hp;
        if (towerMaxHP == 0)
            return;
        SendTowerHP();
        if (towerCurrentHP > 0)
            return;
        TowerHPClear();
        GameLogic.Release.MapCreatorCtrl.ShowTowerResult(success: false, isLastMap: false);
    }

    public float GetTowerHPPercent() => towerMaxHP == 0 ? 0 : (float)towerCurrentHP / towerMaxHP;

    public void TowerHPClear() => towerMaxHP = towerCurrentHP = 0;

    /// <summary>How many monsters destroy the tower by getting in.</summary>
    public int GetTowerMaxEnter()
    {
        if (towerMaxEnter == 0)
            towerMaxEnter = GameConfig.GetTowerMaxEnter();
        return towerMaxEnter;
    }

    private long GetIntruderDamage()
    {
        var intruders = GetTowerMaxEnter();
        return intruders > 0 ? towerMaxHP / intruders : 0;
    }

    private void SendBossHP()
    {
        Unsafe.Unbox<float>(bossHP.Body!) = GetBossHPPercent();
        Facade.Instance.NotifyObservers(bossHP);
    }

    private void SendBossChange(object body, string type)
    {
        if (bossMaxHP > 0)
            Notice.Send(NotifyConst.BATTLE_UI_BOSSHP_UPDATE, body, type);
    }

    private void SendTowerHP() => Notice.Send(NotifyConst.BATTLE_UI_TOWERHP_UPDATE, GetTowerHPPercent(), HPUpdateType);
}
