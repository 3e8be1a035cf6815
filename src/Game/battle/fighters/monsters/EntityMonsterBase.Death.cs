namespace Game.Battle;

/// <summary>What a monster's wounds and its death bring about.</summary>
public partial class EntityMonsterBase
{
    private bool CanDivide => m_Data?.Divide > 0;

    public override void OnChangeHP(EntityBase? entity, long hp, bool isTimeOff)
    {
        if (!IsTreasure)
            CreateDeadGoods(mDrop?.GetHittedList(hp));
        else if (!isTimeOff && Save.BattleIn is { } record)
        {
            record.SetTreasureMonsterReducehp(-hp);
            CreateTreasureGoods1(record.GetTreasureCurrectHpPercent());
        }

        if (GetIsDead())
            ReportDeath(isTimeOff);
    }

    public override void DeadCallBack()
    {
        if (GameLogic.Self is { } hero && hero.Exists())
            hero.OnMonsterDead?.Invoke(this);
        if (!CanDivide)
        {
            base.DeadCallBack();
            return;
        }

        // The monsters that it splits into are already there.
        m_AniCtrl?.DeadDown();
        DeInit();
        ShowLastMonsterDead(animationTime: 0);
    }

    /// <summary>Tells the room of its death, which may open the door, and drops its share of the rewards.</summary>
    private void ReportDeath(bool isTimeOff)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        map?.TryAutoCreateMonster();
        if (Type == EntityType.Boss)
            Run.AddKillBoss(ClassID);
        else
            Run.AddKillMonsters(ClassID);
        TriggerEnd();
        GameLogic.Release.Mode?.RoomGenerate?.CheckOpenDoor();
        if (DivideID != "")
            GameLogic.Release.Entity.RemoveDivide(DivideID);
        if (!CanDivide && !IsOnLineEntity && map?.CanDrop() == true)
            DropRewards(isTimeOff);
        RemoveMove();
    }

    private void DropRewards(bool isTimeOff)
    {
        if (!IsTreasure || IsBoos)
        {
            CreateGoods();
            return;
        }

        if (!isTimeOff)
            CreateTreasureGoods0(TreasureIdx);
        CreateTreasureGoods();
    }
}
