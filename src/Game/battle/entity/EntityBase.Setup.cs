using Game.App;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>How a fighter is made from the number of a character. It is complete when its body has been loaded.</summary>
public abstract partial class EntityBase
{
    private const int BossSound = 1030058;

    public void Init([IdOf("Character_Char")] int id, int skillLevel)
    {
        ClassID = id;
        mSkillLevel = skillLevel;
        m_Data = LocalModelManager.Instance.Character_Char.GetBeanById(id);
        m_OrgData = m_Data;
        if (m_Data is null)
        {
            Debug.LogWarningFormat("Character_Char data is null:{0}", id);
            return;
        }

        UpdateName();
        SetEntityType((EntityType)m_Data.TypeID);
        OnInitBefore();
        m_HitEdit = SceneObject.GetComponent<HitEdit>();
        if (m_HitEdit is null)
            SdkManager.CrashReport(ClassName, " dont have HitEdit!!!");
        m_EntityData = new();
        m_AniCtrl = new();
        mHitCtrl = new();
        mHitCtrl.Init(this);
        mHitCtrl.SetCollider(true);
        AddController<EntityLifeCtrl>();
        AddController<BuffCtrl>();
        mAction.Init(ignoreTimeScale: false);
        SetPosition(Transform.Position);
        InitCharacter();
        IsInit = true;
        CreateModel();
        if (this == GameLogic.Self)
            Notice.Send("On_Set_EntityHero_OnCall");
    }

    /// <summary>Called last, when the fighter is complete.</summary>
    public virtual void StartInit()
    {
    }

    public virtual void OnInitBefore()
    {
    }

    public virtual void OnInit()
    {
    }

    public virtual void OnCreateModel()
    {
    }

    public virtual void InitCharacter() => m_EntityData.Init(this, ClassID);

    /// <summary>Completes the fighter, once its body and its health bar are there.</summary>
    public void OnHPCreate()
    {
        if (!this.Exists() || !IsInit)
            return;
        if (GetIsDead())
        {
            DeInit();
            Debug.LogWarning("对象已死亡！！！,卸载逻辑");
            return;
        }

        m_AniCtrl!.Init(this);
        OnCreateModel();
        OnCreated();
    }

    public virtual void OnCreated()
    {
        OnInit();
        OnInitAfter();
        ShowHPLine();
        MissBossHP();
        Shadow ??= new();
    }

    public void OnInitAfter()
    {
        m_MoveCtrl?.Start();
        m_AttackCtrl?.Start();
        m_HitEdit?.Init(this);
        m_HPSlider?.Init(this);
        if (IsElite)
            AddEliteSkills();
        if (IsShield)
            SetShieldType();
        AddInitSkills();
        AliveTime = arrivalTime = Updater.AliveTime;
        InitBossHP();
        m_Body?.SetEntity(this);
        m_EntityData.InitAfter();
        StartInit();
        OnMainPlayerInitComplete?.Invoke();
    }

    /// <summary>
    /// Gives an elite the skills that the stage has for one kind of its monsters, and shows their signs at the health bar.
    /// </summary>
    public void AddEliteSkills()
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        if (!IsElite || IsBoos || IsSelf)
            return;
        if (map is null || !map.GetCanEliteSkill() || map.GeEliteId() != ClassID)
            return;
        foreach (var (index, skill) in GameLogic.Hold.BattleData.GetMapEliteSkills().Index())
        {
            if (!IsInit || !map.heromode_can_add(skill, ClassID))
                continue;
            m_HPSlider?.UpdateSkillIcon(skill, index);
            AddSkillAuto(skill, mSkillLevel);
            Debug.LogFormat("name:{0} add skill:{1}", _name, skill);
        }
    }

    /// <summary>Gives the fighter a shield as large as its health.</summary>
    public void SetShieldType() => m_EntityData.ExcuteAttributes("AddShieldValue", m_EntityData.MaxHP);

    public void AddInitSkills()
    {
        foreach (var skill in m_Data?.Skills ?? [])
            AddSkillAuto(skill, mSkillLevel);
    }

    /// <summary>Adds a boss's health to the bar that the bosses of a room share.</summary>
    public void InitBossHP()
    {
        if (IsPartOfBoss)
        {
            // The bar holds the health that the table gives this fighter already. Only the difference is missing.
            var missingHP = m_EntityData.MaxHP - GameLogic.GetMaxHP(ClassID);
            if (missingHP != 0)
                GameLogic.Hold.BattleData.BossChangeHP(missingHP);
        }

        if (!IsBoos || bDivide || bCall)
            return;
        GameLogic.Hold.BattleData.AddBossMaxHP(GetBossHP());
        PlaySound(BossSound);
        if (GameLogic.Release.MapCreatorCtrl is { } map)
            map.MapHaveBoss = true;
    }

    /// <summary>The health that a boss has at first. Every kind of fighter that can be a boss has to override it.</summary>
    public virtual long GetBossHP()
    {
        Debug.LogErrorOnce($"Entity {m_Data?.CharID} not achieve [GetBossHP]");
        return m_EntityData?.MaxHP ?? 0;
    }
}
