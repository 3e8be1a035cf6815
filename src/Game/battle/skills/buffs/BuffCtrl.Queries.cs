using Game.Services;
using static Game.Battle.BattleStruct;

namespace Game.Battle;

/// <summary>What a fighter has, and what it never gets.</summary>
public sealed partial class BuffCtrl
{
    private const int Petrify = 4001;
    private const int Single = 0, Stacked = 1; // kinds of buffs, as their rows write them

    public bool HaveBuff(int id) =>
        (buffs.TryGetValue(id, out var timed) && !timed.IsEnd())
            || (onceBuffs.TryGetValue(id, out var once) && !once.IsEnd())
            || CountInStack(id) > 0;

    /// <summary>How many of a stack, or 1 for a buff that comes one at a time.</summary>
    public int GetBuffCount([IdOf("Buff_alone")] int id)
    {
        if (Row(id) is not { } row)
            return 0;
        if (row.OverType == Stacked)
            return CountInStack(row.BuffID);
        return HaveBuff(row.BuffID) ? 1 : 0;
    }

    public void ExcuteBuffAllDamage(int id, bool isRemove)
    {
        if ((buffs.GetValueOrDefault(id) ?? onceBuffs.GetValueOrDefault(id)) is { } buff)
        {
            buff.ExcuteAllDamage();
        }
        else if (overBuffs.TryGetValue(id, out var stack))
        {
            // The first one may end all others, which can serve somebody else by then.
            for (var i = 0; i < stack.Count; i++)
                stack[i].ExcuteAllDamage();
        }
        if (isRemove)
            RemoveBuff(id);
    }

    /// <summary>How many buffs of a stack still have time.</summary>
    private int CountInStack(int id)
    {
        if (!overBuffs.TryGetValue(id, out var stack))
            return 0;
        var count = 0;
        foreach (var buff in stack)
            if (!buff.IsEnd())
                count++;
        return count;
    }

    private bool IsImmune(in BuffStruct data)
    {
        var refusesFear = Has("fearbuff") && GameLogic.IsFearBuff(data.buffId) && Refuse("免疫恐惧");
        var refusesStone = Has("petrifactionbuff") && data.buffId == Petrify && Refuse("免疫石化");
        return refusesFear || refusesStone;
    }

    private bool IsIce(Buff_alone row) => Has("icebuff") && row.Attribute == "Att_Ice" && Refuse("免疫冰冻");

    private bool IsImmuneDizzy(Buff_alone row) => Has("dizzybuff") && row.DizzyChance >= 1 && Refuse("免疫眩晕");

    private bool Has(string immunity) => GameLogic.GetEntityDataArgs<int>(m_Entity, immunity, immunity) != 0;

    /// <summary>Tells the player, and is true so that it can end a question.</summary>
    private bool Refuse(string tip)
    {
        m_Entity.ShowTipsByHpChnager(LanguageManager.Instance.GetLanguageByTID(tip));
        return true;
    }

    /// <summary>On the weakened, a skill of the giver lets more of one buff act at once.</summary>
    private Buff_alone ForTheWeak(in BuffStruct data, Buff_alone row)
    {
        const string Skill = "SkillAlone1000510";
        if (m_Entity.m_EntityData?.GetIsInfirmity() != true || !data.entity.Exists() || data.entity.GetIsDead()
            || GameLogic.GetEntityDataArgs<int>(data.entity, Skill, "buffid") != row.BuffID)
            return row;
        var copy = row.Copy();
        copy.ModifyOverlapCount(GameLogic.GetEntityDataArgs<int>(data.entity, Skill, "count"));
        return copy;
    }
}
