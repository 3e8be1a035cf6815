namespace Game.Battle;

/// <summary>A tower: it stands and shoots. It drops nothing, and its touch does not hurt.</summary>
public class EntityTowerBase : EntityCallBase
{
    public override void OnCreateModel()
    {
        base.OnCreateModel();
        ShowHP(false);
    }

    public override void OnInit()
    {
        base.OnInit();
        InitControls();
        GameLogic.Release.Entity.AddTower(this);
        SetCollider(false);
        m_AttackCtrl!.SetRotate(0);
        ApplyTrapBonuses();
    }

    /// <summary>Does nothing: a tower stays where it was built.</summary>
    public override void UpdateFixed(float delta)
    {
    }

    public override long GetBossHP() => m_EntityData.MaxHP;

    /// <summary>Makes the tower stronger with each chapter, like the traps of a room.</summary>
    private void ApplyTrapBonuses()
    {
        foreach (var change in Goods_goods.GetGoodDatas(GameLogic.Hold.BattleData.mModeData?.GetMapAttributes()))
            if (change.goodType == "TrapHit%")
                m_EntityData.ExcuteAttributes("AttackInit%", (long)change.value);
    }
}

public class EntityTower8001 : EntityTowerBase;

public class EntityTower8002 : EntityTowerBase;

public class EntityTower8003 : EntityTowerBase;

public class EntityTower8004 : EntityTowerBase;

public class EntityTower8005 : EntityTowerBase;
