namespace Game.Battle;

// Buffs that hold the fighter where it is.
public sealed class BuffAlone1069 : RootingBuff;
public sealed class BuffAlone6010() : RootingBuff(holdsLegs: false, holdsArms: true, holdsBosses: false);
public sealed class BuffAlone6013() : RootingBuff(holdsArms: true);
public sealed class BuffAlone9038 : RootingBuff;

/// <summary>While it lasts the fighter cannot walk, cannot attack, or both. Several of them hold until the last one ends.</summary>
/// <param name="holdsLegs">Whether it keeps the fighter from walking.</param>
/// <param name="holdsArms">Whether it keeps the fighter from attacking.</param>
/// <param name="holdsBosses">Whether it also holds bosses.</param>
public abstract class RootingBuff(bool holdsLegs = true, bool holdsArms = false, bool holdsBosses = true) : BuffAloneBase
{
    protected override void OnStart()
    {
        if (holdsBosses || !m_Entity.IsBoos)
            Hold(sign => m_Entity.ChangeHold(sign, holdsLegs, holdsArms));
    }
}

/// <summary>Glue: the fighter cannot walk, and its speed is 0 for everybody who asks. A boss walks on.</summary>
public sealed class BuffAlone6009() : RootingBuff(holdsBosses: false)
{
    protected override void OnStart()
    {
        base.OnStart();
        if (!m_Entity.IsBoos)
            RemoveSpeed();
    }
}

/// <summary>Turned to stone. If the fighter gets a new body, that is of stone, too.</summary>
public sealed class BuffAlone4001() : RootingBuff(holdsArms: true)
{
    public override void OnBodyChange() => Show(true);

    protected override void OnStart()
    {
        base.OnStart();
        Hold(() => Show(true), () => Show(false));
    }

    private void Show(bool isStone) => m_Entity.m_Body?.SetMaterial(isStone, "ShiHua_01");
}

/// <summary>The fighter neither walks nor attacks. A skill of the hero says for how long.</summary>
public sealed class BuffAlone9074() : RootingBuff(holdsArms: true)
{
    private const string StunnedSilenceSkill = "SkillAlone1009626";

    protected override void OnInitData()
    {
        var time = GetHeroValue(StunnedSilenceSkill, "time");
        if (time > 0)
            BuffTotalTime = time;
    }
}

/// <summary>Wood holds the fighter's feet: it may try to walk, but has no speed.</summary>
public class BuffAlone1021052 : BuffAloneBase
{
    protected override void OnInitData() => RemoveSpeed();
}

/// <summary>Held by a tongue. With a skill of the hero a pet is stronger as long as at least one fighter is held.</summary>
public sealed class BuffAlone1021037() : RatioBuff(Hit_AttackBasePercent, alsoAtStart: true)
{
    private const string GotOneSkill = "SkillAlone9004083";
    private const int Pet = 1040150;

    protected override void OnInitData() => RemoveSpeed();

    protected override void OnStart()
    {
        if (!GameLogic.GetEntityDataArgs<bool>(GotOneSkill, "isLearn"))
            return;
        var attribute = $"Attack% + {ValueHelper.ConvertToString(GetHeroValue(GotOneSkill))}";
        Hold(sign => CountHeld(sign, attribute));
    }

    /// <summary>Counts the fighters that are held. The first one makes the pet stronger; with the last one the pet loses that.</summary>
    /// <param name="change">1 for a fighter who is held from now on, -1 for one who gets free.</param>
    private static void CountHeld(int change, string attribute)
    {
        var heldCount = GameLogic.GetEntityDataArgs<int>(GotOneSkill, "count") + change;
        GameLogic.SetEntityDataArgs(GotOneSkill, "count", heldCount, replace: true);
        var isFirst = change > 0 && heldCount == 1;
        var isNobodyLeft = change < 0 && heldCount == 0;
        if (isFirst || isNobodyLeft)
            GameLogic.ModifyAttributes(GameLogic.Self?.m_EntityData.GetBaby(Pet), attribute, change < 0, force: true);
    }
}
