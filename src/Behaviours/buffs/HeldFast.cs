namespace Game.Battle;

// Buffs that hold the fighter where it is.
public sealed class BuffAlone1069 : RootingBuff;
public sealed class BuffAlone6010() : RootingBuff(legs: false, arms: true, bosses: false);
public sealed class BuffAlone6013() : RootingBuff(arms: true);
public sealed class BuffAlone9038 : RootingBuff;

/// <summary>While it lasts the fighter cannot walk, cannot attack, or both. Several of them hold until the last one ends.</summary>
/// <param name="legs">Whether it keeps the fighter from walking.</param>
/// <param name="arms">Whether it keeps the fighter from attacking.</param>
/// <param name="bosses">Whether it also holds bosses.</param>
public abstract class RootingBuff(bool legs = true, bool arms = false, bool bosses = true) : BuffAloneBase
{
    protected override void OnStart()
    {
        if (bosses || !m_Entity.IsBoos)
            Hold(sign => m_Entity.HoldFast(sign, legs, arms));
    }
}

/// <summary>Glue: the fighter cannot walk, and its speed is 0 for everybody who asks. A boss walks on.</summary>
public sealed class BuffAlone6009() : RootingBuff(bosses: false)
{
    protected override void OnStart()
    {
        base.OnStart();
        if (!m_Entity.IsBoos)
            TakeSpeed();
    }
}

/// <summary>Turned to stone. A new body is of stone, too.</summary>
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

/// <summary>The fighter neither walks nor attacks. A skill of the hero says for how long.</summary>
public sealed class BuffAlone9074() : RootingBuff(arms: true)
{
    private const string StunnedSilenceSkill = "SkillAlone1009626";

    protected override void OnInitData()
    {
        var time = HeroValue(StunnedSilenceSkill, "time");
        if (time > 0)
            BuffTotalTime = time;
    }
}

/// <summary>Wood holds the fighter's feet: it may try to walk, but has no speed.</summary>
public class BuffAlone1021052 : BuffAloneBase
{
    protected override void OnInitData() => TakeSpeed();
}

/// <summary>Held by a tongue. With a skill of the hero a pet is stronger as long as at least one fighter is held.</summary>
public sealed class BuffAlone1021037() : RatioBuff(AttackBase, alsoAtStart: true)
{
    private const string Skill = "SkillAlone9004083";
    private const int Pet = 1040150;

    protected override void OnInitData() => TakeSpeed();

    protected override void OnStart()
    {
        if (!GameLogic.GetEntityDataArgs<bool>(Skill, "isLearn"))
            return;
        var attribute = $"Attack% + {ValueHelper.ConvertToString(HeroValue(Skill))}";
        Hold(sign => CountHeld(sign, attribute));
    }

    private static void CountHeld(int change, string attribute)
    {
        var heldCount = GameLogic.GetEntityDataArgs<int>(Skill, "count") + change;
        GameLogic.SetEntityDataArgs(Skill, "count", heldCount, replace: true);
        var isFirstOrLast = heldCount == Math.Max(0, change);
        if (isFirstOrLast)
            GameLogic.ModifyAttributes(GameLogic.Self?.m_EntityData.GetBaby(Pet), attribute, change < 0, force: true);
    }
}
