namespace Game.Battle;

// Effects that give an attribute text. Skills say which in "att"; the texts below are for those that do not.
public sealed class SkillAlone1021003() : SkillAloneAttributes("Attack% + 10");
public sealed class SkillAlone1021009() : SkillAloneAttributes("HPMax% + 50");
public sealed class SkillAlone9000300() : SkillAloneAttributes("HPMax% + 10");
public sealed class SkillAlone9000312 : SkillAloneAttributes;
public sealed class SkillAlone9000500() : SkillAloneAttributes("HitToFar + 150");
public sealed class SkillAlone9000502() : SkillAloneAttributes("HitToNear + 150");
public sealed class SkillAlone9000330() : SkillAloneAttributes("DeductDiscount - 3");
public sealed class SkillAlone9002002() : SkillAloneAttributes("DeductDiscount + 40");
public sealed class SkillAlone9002003() : HeroAttributes("EnemyNumPercent% + 20");
public sealed class SkillAlone9002010() : HeroAttributes("TrapDamageDeepPercent% + 100");

// Skills that change an attribute by as much as the item with the skill has rolled
public sealed class SkillAlone1009501() : RolledAttributes("HitToGround + ");
public sealed class SkillAlone1009502() : RolledAttributes("HitToFly + ");
public sealed class SkillAlone1009503() : RolledAttributes("HitToFar + ");
public sealed class SkillAlone1009504() : RolledAttributes("BulletReduce + ");
public sealed class SkillAlone1009554() : RolledAttributes("HitToNear + ");

// Skills that change an attribute by their "ratio", in ten-thousandths
public sealed class SkillAlone1010() : RatioEffect("KillVampire%");
public sealed class SkillAlone1011() : RatioEffect("HitVampire%");

/// <summary>Changes the hero's attributes, whoever has the skill, even if the hero is dead.</summary>
public abstract class HeroAttributes(string defaultAttribute) : SkillAloneAttributes(defaultAttribute)
{
    protected override void ModifyAttributes(string attribute, bool undo, bool force) =>
        GameLogic.ModifyAttributes(GameLogic.Self, attribute, undo, force: true);
}

/// <summary>Changes an attribute by as much as the item that carries the skill has rolled.</summary>
public abstract class RolledAttributes(string defaultAttribute) : SkillAloneAttributes(defaultAttribute)
{
    protected override void OnInitData()
    {
        base.OnInitData();
        att += ValueHelper.ConvertToString(RolledNumbers().first);
    }
}

/// <summary>Changes an attribute, but only from the next room on.</summary>
public sealed class SkillAlone1000410() : SkillAloneAttributes("GainOblationPercent% + 10")
{
    protected override void OnInstall()
    {
        AtEnd(() => RemoveAttributes(force: true));
        OnNextRoom(_ =>
        {
            RemoveAttributes(force: true);
            AddAttributes(force: true);
        });
    }
}

/// <summary>Raises an attribute by the "ratio" of the skill, in ten-thousandths.</summary>
public abstract class RatioEffect(string attribute) : SkillAloneBase
{
    protected override void OnInstall()
    {
        var ratio = GetInt("ratio");
        Hold(sign => Data.ExcuteAttributes(attribute, sign * ratio));
    }
}

/// <summary>Gives two attribute texts: one for bullets, one for touches.</summary>
public sealed class SkillAlone9000311 : SkillAloneAttributes
{
    protected override void ModifyAttributes(string attribute, bool undo, bool force)
    {
        base.ModifyAttributes(GetStr("attbullet"), undo, force);
        base.ModifyAttributes(GetStr("attbody"), undo, force);
    }
}

/// <summary>Gives as many attribute texts as "attNum" says: "att1", "att2" and so on.</summary>
public sealed class SkillAlone9002999 : SkillAloneAttributes
{
    protected override void ModifyAttributes(string attribute, bool undo, bool force)
    {
        for (var i = 1; i <= GetInt("attNum", 1); i++)
            base.ModifyAttributes(GetStr($"att{i}"), undo, force);
    }
}

/// <summary>Gives more health, once in a run.</summary>
public sealed class SkillAlone1009558 : SkillAloneBase
{
    protected override void OnInstall() => ApplyOncePerRun("SkillAlone1009558_AddHp", $"HPMax + {(long)RolledNumbers().first}");
}

/// <summary>Gives an attribute, once in a run.</summary>
public sealed class SkillAlone9004066 : SkillAloneBase
{
    protected override void OnInstall() => ApplyOncePerRun("SkillAlone9004066_AddHp", GetStr("att"));
}

/// <summary>Lets all pets attack faster, also those that come later.</summary>
public sealed class SkillAlone1009573 : SkillAloneBase
{
    private readonly List<EntityBabyBase> pets = [];
    private string attribute = "";

    protected override void OnInitData() => attribute = $"AttackSpeed% + {ValueHelper.ConvertToString(RolledNumbers().first)}";

    protected override void OnInstall()
    {
        On(fighter => ref fighter.OnAddBaby, OnAddBaby);
        On(fighter => ref fighter.OnRemoveBaby, OnRemoveBaby);
        Hold(() => GameLogic.Release.Entity.GetBabys().ForEach(OnAddBaby), () => GameLogic.Release.Entity.GetBabys().ForEach(OnRemoveBaby));
    }

    private void OnAddBaby(EntityBabyBase baby)
    {
        if (pets.Contains(baby))
            return;
        pets.Add(baby);
        GameLogic.ModifyAttributes(baby, attribute, undo: false, force: false);
    }

    private void OnRemoveBaby(EntityBabyBase baby)
    {
        if (pets.Remove(baby))
            GameLogic.ModifyAttributes(baby, attribute, undo: true, force: false);
    }
}

public sealed class SkillAlone9001414() : ScaledAttribute("Att_Fire_Add% + ");
public sealed class SkillAlone9001416() : ScaledAttribute("Att_Poison_Add% + ");

/// <summary>An attribute that grows by the skill's "hitratio", in per cent.</summary>
public abstract class ScaledAttribute(string text) : SkillAloneBase
{
    protected override void OnInstall()
    {
        var setChanged = Switch($"{text}{ValueHelper.ConvertToString(GetHiratio() * 100)}");
        setChanged(true);
    }
}
