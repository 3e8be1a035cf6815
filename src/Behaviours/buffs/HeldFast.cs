namespace Game.Battle;

// Buffs that hold the fighter where it is.
public sealed class BuffAlone1069 : RootingBuff;
public sealed class BuffAlone6010() : RootingBuff(legs: false, arms: true, bosses: false);
public sealed class BuffAlone6013() : RootingBuff(arms: true);
public sealed class BuffAlone9038 : RootingBuff;

/// <summary>No step, as long as it lasts, or no attack. Several of them hold until the last one ends.</summary>
public abstract class RootingBuff(bool legs = true, bool arms = false, bool bosses = true) : BuffAloneBase
{
    protected override void OnStart()
    {
        if (bosses || !m_Entity.IsBoos)
            Hold(sign => m_Entity.HoldFast(sign, legs, arms));
    }
}

/// <summary>Glue: whoever looks at its speed sees that it has none. A boss walks on.</summary>
public sealed class BuffAlone6009() : RootingBuff(bosses: false)
{
    protected override void OnStart()
    {
        base.OnStart();
        if (!m_Entity.IsBoos)
            TakeSpeed();
    }
}

/// <summary>Stone, from head to foot, in a new body, too.</summary>
public sealed class BuffAlone4001() : RootingBuff(arms: true)
{
    public override void OnBodyChange() => Show(true);

    protected override void OnStart()
    {
        base.OnStart();
        Hold(() => Show(true), () => Show(false));
    }

    private void Show(bool stone) => m_Entity.m_Body?.SetMaterial(stone, "ShiHua_01");
}

/// <summary>Full stop. A skill of the hero says for how long.</summary>
public sealed class BuffAlone9074() : RootingBuff(arms: true)
{
    protected override void OnInitData()
    {
        if (Hero("SkillAlone1009626", "time") is > 0 and var time)
            BuffTotalTime = time;
    }
}

/// <summary>Wood holds its feet: it may try to walk, but has no speed.</summary>
public class BuffAlone1021052 : BuffAloneBase
{
    protected override void OnInitData() => TakeSpeed();
}

/// <summary>Held by a tongue. A pet is proud of it, but only once, however many are held.</summary>
public sealed class BuffAlone1021037() : RatioBuff(AttackBase, early: true)
{
    private const string Skill = "SkillAlone9004083";
    private const int Pet = 1040150;

    protected override void OnInitData() => TakeSpeed();

    protected override void OnStart()
    {
        if (!GameLogic.GetEntityDataArgs<bool>(Skill, "isLearn"))
            return;
        var att = $"Attack% + {ValueHelper.ConvertToString(Hero(Skill))}";
        Hold(sign => Count(sign, att));
    }

    private static void Count(int change, string att)
    {
        var held = GameLogic.GetEntityDataArgs<int>(Skill, "count") + change;
        GameLogic.SetEntityDataArgs(Skill, "count", held, true);
        if (held == Math.Max(0, change))
            GameLogic.ModifyAttributes(GameLogic.Self?.m_EntityData.GetBaby(Pet), att, change < 0, true);
    }
}
