using Game.Save;

namespace Game.Battle;

public sealed class SkillAlone1000305() : ReviveChance(static save => save.BattleIn_GetRebornRatioalive(), static save => save.BattleIn_SetRebornRatioalive(true));
public sealed class SkillAlone1001036() : ReviveChance(static save => save.BattleIn_GetRebornRatioalive2(), static save => save.BattleIn_SetRebornRatioalive2(true));

/// <summary>Once in a run luck may let the fighter get up again. It is drawn only when nothing else would.</summary>
/// <param name="isUsed">Whether the run, which may have been taken up again, has had it.</param>
public abstract class ReviveChance(Func<LocalSave, bool> isUsed, Action<LocalSave> use) : SkillAloneBase
{
    private bool used, rises;

    protected override void OnInstall()
    {
        used = isUsed(LocalSave.Instance);
        On(fighter => ref fighter.OnWillDead, OnWillDead);
        On(fighter => ref fighter.OnRebornEntity, OnRebornEntity);
    }

    protected virtual bool IsLucky() => GetFloat("ratio") > GameLogic.Random(0, 100);

    /// <summary>What it costs nothing to see: an effect, and a buff for the first moments.</summary>
    protected virtual void OnRise()
    {
        if (GetInt("effectid") is not 0 and var shine)
            m_Entity.PlayEffect(shine);
        if (GetBuffID() is >= 1 and var buff)
            GameLogic.SendBuff(m_Entity, m_Entity, buff, 1, 0);
    }

    private void OnWillDead()
    {
        if (used || Data.attribute.RebornCount.Value != 0 || !IsLucky())
            return;
        (used, rises) = (true, true);
        use(LocalSave.Instance);
        GameLogic.ModifyAttributes(m_Entity, GetStr("relive_count"), false, true);
        GameLogic.ModifyAttributes(m_Entity, GetStr("relive_hp_pct"), false, true);
        OnRise();
    }

    /// <summary>How much health it left was for this time only.</summary>
    private void OnRebornEntity()
    {
        if (!rises)
            return;
        rises = false;
        GameLogic.ModifyAttributes(m_Entity, GetStr("relive_hp_pct"), true, true);
    }
}
