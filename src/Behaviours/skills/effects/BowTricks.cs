namespace Game.Battle;

// Skills of the wind for fighters with a bow
public sealed class SkillAlone1000911()
    : ArrowArea<BoundaryArea>(static fighter => ref fighter.OnBoundary,
        static (data, sign) => data.Modify_Boundary(sign), effectId: 1000911)
{
    private const int AreaKind = 3;

    protected override object[] AreaArgs =>
        [GetHiratio(1), GetFloat("size", 1), GetStr("allspeed", "MoveSpeed% - 90"), GetFloat("bulletspeed", 0.1f), GetFloat("time", 5)];

    protected override void OnInitData() => mHitTime = GetFloat("hittime", 5);

    protected override bool TryTakeTurn() => CanHit();

    protected override void Prepare(BoundaryArea area) => area.SetBoundaryAreaType(AreaKind, limit: 1);
}

public sealed class SkillAlone1000912()
    : ArrowArea<BrokenBullet>(static fighter => ref fighter.OnBrokenBullet,
        static (data, sign) => data.Modify_BrokenBullet(sign), effectId: 1000912)
{
    protected override object[] AreaArgs => [GetHiratio(1), GetFloat("size", 1), GetBuffID(1049)];
}

/// <summary>Some arrows of the bow leave an area where they hit.</summary>
/// <param name="hitEvent">The fighter's event for such hits.</param>
/// <param name="countSkill">Counts the skill in the fighter's data: the event is raised only while it is counted there.</param>
/// <param name="effectId">The effect of the area, unless the skill has an "effectid".</param>
public abstract class ArrowArea<T>(Reversible.EventOf<Action<EntityBase>> hitEvent,
    Action<EntityData, int> countSkill, [IdOf("Fx_fx")] int effectId)
    : SkillAloneBase where T : SkillAloneAttrGoodBase
{
    /// <summary>The arguments of the area.</summary>
    protected abstract object[] AreaArgs { get; }

    /// <summary>Begins the pause until the next area, if the skill has one; false while the last pause lasts.</summary>
    protected virtual bool TryTakeTurn() => true;

    protected virtual void Prepare(T area)
    {
    }

    protected override void OnInstall()
    {
        Hold(sign => countSkill(Data, sign));
        On(hitEvent, target =>
        {
            if (!HoldsWeapon(HeldWeapon.Bow) || !target.IsAlive())
                return;
            if (GetRatioFloat(0, 1) >= GetFloat("ratio", 1) || !TryTakeTurn())
                return;
            var area = GameLogic.PlaceArea<T>(GetInt("effectid", effectId), target.position, m_Entity, mSkillLevel, mSkillType, AreaArgs);
            if (area is not null)
                Prepare(area);
        });
    }
}

/// <summary>Arrows skip to more enemies, and look for them further away.</summary>
public sealed class SkillAlone1000914 : SkillAloneBase
{
    private const int FeatherEffect = 1000927;

    protected override void OnInstall()
    {
        if (!HoldsWeapon(HeldWeapon.Bow))
            return;
        string[] attributes =
            [GetStr("att1", "ArrowEjectCount + 1"), GetStr("att2", "ArrowEjectMin + 3"), GetStr("att3", "ArrowEjectMax + 3")];
        foreach (var attribute in attributes)
        {
            var setRaised = Switch(attribute);
            setRaised(true);
        }

        Publish("dis", GetFloat("dis", 8), fighter: m_Entity);
        Publish("hitratio", GetHiratio(0.15f), fighter: m_Entity);
        Publish("effectid", GetInt("effectid", FeatherEffect), fighter: m_Entity, replace: true);
        MarkLearned();
    }
}

/// <summary>Arrows gain power with each skip.</summary>
public sealed class SkillAlone1000905 : SkillAloneBase
{
    protected override void OnInstall() => MarkLearned();
}

/// <summary>Farther targets take more damage.</summary>
public sealed class SkillAlone1000901 : SkillAloneBase
{
    protected override void OnInstall() => Hold(
        () => Data.Modify_DistanceFarDamageHigh(GetRange(), GetFloat("damageratio")),
        () => Data.Modify_DistanceFarDamageHigh(farRange: 0, damageRatio: 0));
}

/// <summary>Each bullet bursts where it hits.</summary>
public sealed class SkillAlone1000915() : LuckyEffect(When.AnyBulletHit, pause: 0)
{
    private const int BurstEffect = 1000925;

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && hit.sourcetype == HitSourceType.eBullet
            && hit.bulletdata?.bullet?.IsSpecialBullet() == false;

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var burst = GameLogic.PlaceArea<SkillAloneAttrGoodBase>(GetInt("effectid", BurstEffect), target!.position,
            m_Entity, mSkillLevel, mSkillType, Strength);
        burst?.SetSize(GetFloat("size", 1.2f));
    }
}
