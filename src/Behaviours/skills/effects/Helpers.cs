using Game.Save;
using Game.Services;

namespace Game.Battle;

// Skills that bring pets, summoned bodies, and shields that become whole again
public sealed class SkillAlone1033 : SkillAlonePartBase;

/// <summary>The body walks around its master.</summary>
public sealed class SkillAlone1034 : SkillAlonePartBase
{
    private const float WalkRange = 2;

    protected override void OnDeadAction(EntityBase deadEntity, EntityPartBodyBase partBody)
    {
        partBody.SetPosition(m_Entity.position
            + new System.Numerics.Vector3(GameLogic.Random(-WalkRange, WalkRange), 0, GameLogic.Random(-WalkRange, WalkRange)));
        m_Entity.AddRotateFollow(partBody);
    }
}

/// <summary>The body begins where the fighter has killed somebody.</summary>
public class SkillAlone1035 : SkillAlonePartBase
{
    protected override void OnDeadAction(EntityBase deadEntity, EntityPartBodyBase partBody) => partBody.SetPosition(deadEntity.position);
}

/// <summary>A shield against a number of hits, which is whole again in each room.</summary>
public sealed class SkillAlone1038 : SkillAloneShieldCountBase
{
    protected override void OnInstall()
    {
        base.OnInstall();
        OnNewRoom(_ => ResetShieldCount());
    }
}

/// <summary>A shield against a number of hits, which is whole again before each boss.</summary>
public sealed class SkillAlone1051 : SkillAloneShieldCountBase
{
    protected override void OnInstall()
    {
        base.OnInstall();
        OnNewRoom(room =>
        {
            if (room.IsBossRoom)
                ResetShieldCount();
        });
    }
}

/// <summary>A shield against an amount of damage, which is whole again in each room.</summary>
public sealed class SkillAlone1039 : SkillAloneShieldValueBase
{
    protected override void OnInstall()
    {
        base.OnInstall();
        OnNewRoom(_ => ResetShieldHitValue());
    }
}

/// <summary>A shield against an amount of damage, which is whole again when the hero sends an angel away.</summary>
public sealed class SkillAlone1050 : SkillAloneShieldValueBase
{
    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnMissAngel, ResetShieldHitValue);
    }
}

/// <summary>Gives all pets attributes, also those that come later.</summary>
public sealed class SkillAlone1030 : SkillAloneBase
{
    protected override void OnInstall()
    {
        foreach (var text in m_SkillData.Args ?? [])
            Hold(() => Data.AddBabyAttribute(text), () => Data.RemoveBabyAttribute(text));
    }
}

/// <summary>Each pet that the fighter has comes once more, for good.</summary>
public sealed class SkillAlone1060 : SkillAloneBase
{
    protected override void OnInstall() => m_Entity.BabiesClone();
}

/// <summary>A pet with the attributes that the skill names, and those of the item that has the skill.</summary>
public sealed class SkillAlone1027() : SkillAloneBabyBase(babyID: 0)
{
    private const string FollowAttackAttribute = "AttackParentAttack%";

    private LocalSave.EquipOne? item;
    private string ownerAttackAttribute = "";

    protected override void OnInstall(object[] args)
    {
        item = args is [LocalSave.EquipOne piece] ? piece : null;
        OnInstall();
    }

    protected override void OnInstall()
    {
        mBabyID = (int)GetArgNumber(0);
        base.OnInstall();
    }

    protected override void OnCreateBaby()
    {
        if (baby?.m_EntityData is not { } pet)
            return;
        var owner = Data.attribute;
        Strengthen("Attack%", owner.BabyCountAttack);
        Strengthen("AttackSpeed%", owner.BabyCountAttackSpeed);
        foreach (var attributeText in m_SkillData.Args.AsSpan(1))
            if (Goods_goods.GetGoodData(attributeText) is { } attribute)
            {
                pet.ExcuteAttributes(attribute);
                if (attribute.goodType == FollowAttackAttribute)
                    ownerAttackAttribute = attributeText;
            }

        foreach (var attribute in item?.GetBabyAttributes() ?? [])
            pet.ExcuteAttributes(attribute);
        foreach (var skill in item?.GetBabySkills() ?? [])
            baby.AddSkillBaby(skill, mSkillLevel);
        if (ownerAttackAttribute.Length == 0)
            return;
        Hold(() => owner.OnAttackUpdate += FollowOwnerAttack, () => owner.OnAttackUpdate -= FollowOwnerAttack);
    }

    private void Strengthen(string attribute, EntityAttributeBase.ValueFloatBase bonus)
    {
        if (bonus.Value > 0)
            Data.ExcuteAttributes(attribute, bonus.ValueLong);
    }

    private void FollowOwnerAttack(long attack)
    {
        if (baby.Exists())
            GameLogic.ModifyAttributes(baby, ownerAttackAttribute, undo: false, force: false);
    }
}

/// <summary>A pet's attack may heal its master.</summary>
public sealed class SkillAlone1083 : SkillAloneBase
{
    private float Chance => GetArgNumber(0);

    private float HealPercent => GetArgNumber(1);

    protected override void OnInstall()
    {
        if (!HasTwoArgs(mustBothBeNumbers: true))
            return;
        if (m_Entity is not EntityBabyBase || m_Entity.GetParent() is not { } master)
        {
            SdkManager.CrashReport(ClassName, $"entity : {m_Entity.ClassID} is not a baby.");
            return;
        }

        On(fighter => ref fighter.Event_OnAttack, () =>
        {
            if (master.IsAlive() && GameLogic.Random(0f, 100f) < Chance)
                GameLogic.ModifyAttributes(master,
                    $"HPRecoverFixed% + {ValueHelper.ConvertToString(HealPercent)}", undo: false, force: false);
        });
    }
}

/// <summary>After each hit nothing can hurt the fighter for longer than usual. A bubble shows that time.</summary>
public sealed class SkillAlone1053 : SkillAloneBase
{
    private const int BubbleEffect = 10007038;

    protected override void OnInstall()
    {
        var extraSeconds = GetArgNumber(0);
        Hold(sign => Data.Modify_HittedInterval(sign * extraSeconds));
        On(fighter => ref fighter.OnHitted, (_, _, _) => m_Entity.PlayEffect(BubbleEffect, onLoaded: bubble =>
            bubble?.GetOrAddComponent<AutoDespawn>().SetDespawnTime(Data.HittedInterval)));
    }
}
