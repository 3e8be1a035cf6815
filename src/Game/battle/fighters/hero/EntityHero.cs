using Engine.Render;
using Game.Save;

namespace Game.Battle;

/// <summary>
/// The player's fighter. It keeps its place in the battle from the first room to the end of the run, through death and revival.
/// </summary>
public partial class EntityHero : EntityBase
{
    /// <summary>The class under which skills share how much harder the hero hits with skills of the wonder gauge.</summary>
    public const string WonderfulSkillHitratio = "WonderfulHitratio";

    /// <summary>The hero's attack speed is raised by this part of itself at the start.</summary>
    private const float ExtraAttackSpeed = 0.75f;

    private int equipTotalSlotLevel = -1;
    private bool shouldLoadFootDirection;

    /// <summary>Draws coins and food to the hero.</summary>
    public SceneObject? Coin_Absorb { get; private set; }

    /// <summary>The arrow at the hero's feet that shows in which direction it walks.</summary>
    public SceneObject? FootDirection { get; private set; }

    /// <summary>The type of skill that the player chooses next. Rooms set it for the windows.</summary>
    public int NowSkillType { get; set; } = -1;

    /// <summary>The god whose skills the first room offers.</summary>
    public int mFirstSkillType { get; set; }

    /// <summary>What the spring of the gods offers in this room, by the entry of its price.</summary>
    public Dictionary<int, int> mGodSpringPrice => Save.BattleIn?.SpringPrices ?? [];

    /// <summary>Which of these offers the player has bought.</summary>
    public Dictionary<int, bool> mGodSpringBuy => Save.BattleIn?.BoughtSprings ?? [];

    private static LocalSave Save => LocalSave.Instance;

    private static BattleModuleData Run => GameLogic.Hold.BattleData;

    public override void StartInit()
    {
        m_EntityData.InitExp();
        var extraSpeed = m_EntityData.attribute.AttackSpeed.Value * ExtraAttackSpeed;
        m_EntityData.ExcuteAttributes("AttackSpeed%", (long)(extraSpeed * EntityAttributeBase.HundredPercent));
        InitEquipSkills();
        InitWornWeapon();
        InitCards();
        InitSkillList();
        InitPunishSkill();
    }

    public override void OnInitBefore() => GameLogic.Release.Entity.SetSelf(this);

    public override void OnInit()
    {
        base.OnInit();
        equipTotalSlotLevel = -1;
        GetRandom9SkillCount = 0;
        m_MoveCtrl = new MoveControlHero();
        m_AttackCtrl = new HeroAttackControl();
        m_MoveCtrl.Init(this);
        m_AttackCtrl.Init(this);
        m_EntityData.HittedInterval = 0;
        SetSuperArmor(true);
        Coin_Absorb = SceneObject.Find("Coin_Absorb");
        m_AttackCtrl.SetRotate(0);
        OnLevelUp -= OnLevelUpEvent;
        OnLevelUp += OnLevelUpEvent;
        ShadowManager.Instance.SetFollowTrans(Transform);
    }

    public override void OnDeInit()
    {
        EndWithoutReborn();
        equipTotalSlotLevel = -1;
    }

    public override void OnDeInitLogic()
    {
        StopFootDirection();
        Action_OngotoNextRoom();
        DeInitSuperSkill();
        base.OnDeInitLogic();
    }

    /// <summary>Does nothing: the hero keeps its buffs and controls, because it may come back to life.</summary>
    public override void OnDeadBefore()
    {
    }

    public override void OnBodyChange()
    {
        base.OnBodyChange();
        GetController<BuffCtrl>()?.OnBodyChange();
    }

    public override void OnCreateModel()
    {
        if (Run.GetMode() != GameMode.eBomberman)
            CreateFootDirection();
    }

    public override void InitCharacter() => m_EntityData.Init(this, m_Data!.CharID);

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        UpdateHittedBack();
        m_AttackCtrl?.UpdateProgress();
    }

    public override void UpdateFixed(float delta) => m_MoveCtrl?.UpdateProgress(delta);

    public override void OnChangeHP(EntityBase? entity, long hp, bool isTimeOff)
    {
        if (GetIsDead())
            Reborn_Dead();
        GameLogic.Release.Mode?.RoomGenerate?.PlayerHitted(hp);
    }

    /// <summary>Notes the hero's health in the record of the run, which an interrupted battle goes on from.</summary>
    public override void CurrentHPUpdate()
    {
        if (this == GameLogic.Self)
            Save.BattleIn?.UpdateHP(m_EntityData.CurrentHP);
    }

    /// <summary>The levels of all that the player wears, summed up once for each battle.</summary>
    public int GetEquipTotalSlotLevel()
    {
        if (equipTotalSlotLevel == -1)
            equipTotalSlotLevel = Save.Equipment().TotalLevel;
        return equipTotalSlotLevel;
    }

    public void CreateFootDirection()
    {
        shouldLoadFootDirection = true;
        Singletons.Get<Templates>().Load("Game/Player/FootDirection", arrow =>
        {
            if (!this.Exists() || !shouldLoadFootDirection)
            {
                arrow.Destroy();
                return;
            }

            arrow.Transform.SetParent(Transform, keepWorldPlace: false);
            FootDirection = arrow;
        });
    }

    public void StopFootDirection() => shouldLoadFootDirection = false;

    /// <summary>Removes the hero from the battle at the end of the run.</summary>
    private void EndWithoutReborn()
    {
        base.OnDeadBefore();
        GameLogic.Release.Game.RemoveJoy();
        Run.SetWin(false);
        m_HPSlider?.DeInit();
        DeInitLogic();
        DeInitMesh(showEffect: true);
    }
}
