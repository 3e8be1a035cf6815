using Game.Save;

namespace Game.Battle;

/// <summary>A monster. It hurts the enemies that it touches, and drops its share of the stage's rewards when it dies.</summary>
public partial class EntityMonsterBase : EntityTouchBase
{
    private const float SecondsWithoutBar = 0.3f;

    public EntityMonsterBase() => KnockBack = new();

    public DropBase? mDrop { get; private set; }

    protected override bool ShouldHitAtOnce => true;

    protected static LocalSave Save => LocalSave.Instance;

    protected static BattleModuleData Run => GameLogic.Hold.BattleData;

    /// <summary>Hides the health bar of a summoned monster for a moment.</summary>
    public void StartCall()
    {
        ShowHP(false);
        After(SecondsWithoutBar, () => ShowHP(true));
    }

    /// <summary>Gives the monster the number by which those that it splits into count as one monster.</summary>
    public void InitDivideID() => DivideID = ObjID.ToString();

    public override void OnInitBefore()
    {
        base.OnInitBefore();
        if (IsElite)
            HPSliderName = "HPSlider_Elite";
        else
            HPSliderName = IsOnLineEntity ? "3DHPSlider_Monster" : "HPSlider_Monster";
    }

    public override void InitCharacter()
    {
        base.InitCharacter();
        m_EntityData.Modify_Invincible(true);
    }

    public override void OnInit()
    {
        base.OnInit();
        m_AttackCtrl!.FaceTarget();
        ApplyBonuses();
        AfterSoldierUpSolder?.Invoke();
        // Bosses and the characters of this range cannot be pushed back.
        var isImmune = IsBoos || GetCurCharID() is >= 4006 and <= 4062;
        m_EntityData.SetArgs("knockback", "knockback", isImmune ? 1 : 0, replace: true);
        m_EntityData.Modify_Invincible(false);
    }

    public override void StartInit()
    {
        base.StartInit();
        if (!IsBoos) // they fall into the room
            m_HitEdit?.SpringUp();
        if (TowerDoorIdx != -1 && GameLogic.Release.MapCreatorCtrl?.IsTargetRoom() == true)
        {
            TowerFlying = GetFlying();
            SetTrigger(true);
        }

        mDrop = DropBase.CreateFor(Run.GetMode());
        if (m_SoldierData is { } soldier)
            mDrop.Init(soldier, m_EntityData.MaxHP);
    }

    public override void UpdateFixed(float delta)
    {
        UpdateHittedBack();
        base.UpdateFixed(delta);
        StepAside();
        StepOffHero();
        StepIntoSight();
    }

    /// <summary>Hits a fighter by touch. A charging monster hits with the weapon of its charge.</summary>
    public override void HitEntity(EntityBase e)
    {
        if (GetIsDead() || e.GetIsDead() || !GetColliderEnable())
            return;
        var damage = (long)(GetTouchDamage(e) * (m_EntityData.attribute.Attack_Value.Value + 1));
        if (m_SoldierData is { } row && damage != 0)
        {
            var damageKind = m_EntityData.GetDamageType(DamageKind.Body);
            GameLogic.SendHit_Damage(damageKind, e, this, -damage, soundID: row.BodyHitSoundID);
        }

        OnHitEntity(e);
    }

    private float GetTouchDamage(EntityBase target)
    {
        var body = m_EntityData.GetBodyHit();
        if (SprintWeaponID != 0 && body != 0)
            return m_EntityData.GetAttack(m_EntityData.GetSprintAttack());
        return target.GetImmuneBodyHit() ? 0 : body;
    }
}
