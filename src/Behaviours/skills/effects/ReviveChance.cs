using Game.Save;

namespace Game.Battle;

public sealed class SkillAlone1000305() : ReviveChance(static run => ref run.RebornRatioalive);
public sealed class SkillAlone1001036() : ReviveChance(static run => ref run.RebornRatioalive2);

/// <summary>Once in a run the fighter may get up again by chance, if it has no other way to do so.</summary>
/// <param name="isUsed">Where the run keeps that it has happened, also when the battle is taken up again.</param>
public abstract class ReviveChance(KeptInRun<bool> isUsed) : SkillAloneBase
{
    private bool isUsedUp, isRising;

    /// <summary>The attribute text that lets it get up.</summary>
    protected virtual string LifeAttribute => GetStr("relive_count");

    /// <summary>The attribute text that says how much health it has then.</summary>
    protected virtual string HealthAttribute => GetStr("relive_hp_pct");

    protected override void OnInstall()
    {
        isUsedUp = LocalSave.Instance.BattleIn is { } run && isUsed(run);
        On(fighter => ref fighter.OnWillDead, OnWillDead);
        On(fighter => ref fighter.OnRebornEntity, OnRebornEntity);
    }

    protected virtual bool IsLucky() => GetFloat("ratio") > GameLogic.Random(0, 100);

    /// <summary>Shows an effect when it gets up, and gives a buff for the first moments.</summary>
    protected virtual void OnRiseStarted()
    {
        var riseEffect = GetInt("effectid");
        if (riseEffect != 0)
            m_Entity.PlayEffect(riseEffect);
        var buff = GetBuffID();
        if (buff >= 1)
            GameLogic.SendBuff(m_Entity, m_Entity, buff);
    }

    /// <summary>Called when it is up again.</summary>
    protected virtual void OnRisen()
    {
    }

    private void OnWillDead()
    {
        if (isUsedUp || Data.attribute.RebornCount.Value != 0 || !IsLucky())
            return;
        isUsedUp = true;
        isRising = true;
        if (LocalSave.Instance.BattleIn is { } run)
            isUsed(run) = true;
        GameLogic.ModifyAttributes(m_Entity, LifeAttribute, undo: false, force: true);
        GameLogic.ModifyAttributes(m_Entity, HealthAttribute, undo: false, force: true);
        OnRiseStarted();
    }

    /// <summary>The attribute that says how much health it has counts for this time only.</summary>
    private void OnRebornEntity()
    {
        if (!isRising)
            return;
        isRising = false;
        OnRisen();
        GameLogic.ModifyAttributes(m_Entity, HealthAttribute, undo: true, force: true);
    }
}

/// <summary>One more life in a run: the fighter gets up, shines, and walks over stones for a moment.</summary>
public sealed class SkillAlone1021010() : ReviveChance(static run => ref run.RebornRatioalive4)
{
    protected override string LifeAttribute => GetStr("att1", "RebornCount + 1");

    protected override string HealthAttribute => GetStr("att2", "RebornHP% + 50");

    protected override bool IsLucky() => true;

    protected override void OnRiseStarted()
    {
        m_Entity.PlayEffect(GetInt("effectid", 1000307));
        GameLogic.SendBuff(m_Entity, m_Entity, GetBuffID(1003));
        var look = GetStr("matname", "ShengMingKuiZeng_01");
        var setShining = Switch(sign =>
        {
            m_Entity.m_Body?.SetMaterial(sign > 0, look);
            Data.Modify_FlyStone(sign);
        });
        setShining(true);
        After(GetFloat("time", 2), () => setShining(false));
    }
}

/// <summary>Once in a run the fighter gets up as healthy as it came into the room.</summary>
public sealed class SkillAlone9003003() : ReviveChance(static run => ref run.RebornRatioalive3)
{
    /// <summary>How healthy it came into the room, in hundredths of a per cent.</summary>
    private int Health { get => KeptCount; set => KeptCount = value; }

    protected override string LifeAttribute => GetStr("att1", "RebornCount + 1");

    protected override string HealthAttribute => $"RebornHP% + {ValueHelper.ConvertToString(Health / 100f)}";

    protected override void OnInstall()
    {
        if (Health == 0)
            RememberHealth();
        OnNewRoom(_ => RememberHealth());
        base.OnInstall();
    }

    protected override bool IsLucky() => true;

    protected override void OnRiseStarted() => m_Entity.PlayEffect(GetInt("effectid", 1000307));

    protected override void OnRisen() => GameLogic.SendBuff(m_Entity, m_Entity, GetBuffID(1003));

    private void RememberHealth() => Health = (int)MathF.Round(Data.GetHPPercent() * 10000);
}
