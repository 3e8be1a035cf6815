namespace Game.Battle;

// Buffs that hold the fighter where it is.
public sealed class BuffAlone9038 : RootingBuff;

/// <summary>No step, as long as it lasts.</summary>
/// <param name="arms">No attacks either.</param>
public abstract class RootingBuff(bool arms = false) : BuffAloneBase
{
    protected override void OnStart() => Hold(() => Free(false), () => Free(true));

    private void Free(bool free)
    {
        m_Entity.m_MoveCtrl?.SetEnableMove(free);
        if (arms)
            m_Entity.m_AttackCtrl?.SetCanAttack(free);
    }
}

/// <summary>Full stop. A skill of the hero says for how long.</summary>
public sealed class BuffAlone9074() : RootingBuff(arms: true)
{
    protected override void OnInitData()
    {
        if (GameLogic.GetEntityDataArgs<float>("SkillAlone1009626", "time") is > 0 and var time)
            BuffTotalTime = time;
    }
}

/// <summary>Wood holds its feet: it may try to walk, but has no speed.</summary>
public class BuffAlone1021052 : BuffAloneBase
{
    protected override void OnInitData()
    {
        var speed = Data.NormalMoveSpeed;
        Hold(sign => Data.UpdateSpeed(-sign * speed));
    }
}

/// <summary>Held by a tongue. A pet is proud of it, but only once, however many are held.</summary>
public sealed class BuffAlone1021037 : BuffAlone1021052
{
    private const string Skill = "SkillAlone9004083";
    private const int Pet = 1040150;

    protected override void OnStart()
    {
        if (!GameLogic.GetEntityDataArgs<bool>(Skill, "isLearn"))
            return;
        var att = $"Attack% + {ValueHelper.ConvertToString(GameLogic.GetEntityDataArgs<float>(Skill, "hitratio"))}";
        Hold(sign => Count(sign, att));
    }

    protected override void ExcuteBuff(BuffData data)
    {
        if (data.hittype == "AttackBase%" && GetArgs(0) > 0)
            data.value = GetArgs(0) * data.symbol;
        base.ExcuteBuff(data);
    }

    private static void Count(int change, string att)
    {
        var held = GameLogic.GetEntityDataArgs<int>(Skill, "count") + change;
        GameLogic.SetEntityDataArgs(Skill, "count", held, true);
        if (held == Math.Max(0, change))
            GameLogic.ModifyAttributes(GameLogic.Self?.m_EntityData.GetBaby(Pet), att, change < 0, true);
    }
}
